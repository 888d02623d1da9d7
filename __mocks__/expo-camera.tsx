import type { CameraViewProps } from 'expo-camera';
import { View } from 'react-native';

/** Stands for the camera: a test shows it a code by the event `barcodeScanned`. */
export const CameraView = ({ style }: CameraViewProps) => <View style={style} />;
export const Camera = { requestCameraPermissionsAsync: async () => ({ granted: true, canAskAgain: true }) };
