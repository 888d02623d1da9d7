import type { CameraViewProps } from 'expo-camera';
import { Component } from 'react';
import { View } from 'react-native';

let videoCount = 0;

/** The camera. A test shows it a code with the event `barcodeScanned`; a video recording ends when it is stopped. */
export class CameraView extends Component<CameraViewProps> {
  stopRecording = () => {};

  recordAsync = () =>
    new Promise((resolve) => (this.stopRecording = () => resolve({ uri: `file:///cache/Camera/7f1c-video${(videoCount += 1)}.mp4` })));

  override componentDidMount() {
    if (this.props.mode === 'video') this.props.onCameraReady?.();
  }

  override render() {
    return <View style={this.props.style} />;
  }
}

export const Camera = { requestCameraPermissionsAsync: async () => ({ granted: true, canAskAgain: true }) };
