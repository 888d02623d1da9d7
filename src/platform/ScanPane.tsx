import { Camera, CameraView, type BarcodeType } from 'expo-camera';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';

/**
 * Why scanning is unavailable: permission refused, permission blocked in settings, no working camera, an insecure origin,
 * or the decoder failed to load.
 */
export type CameraProblem = 'refused' | 'blocked' | 'missing' | 'insecure' | 'unloaded';

export type ScanPaneProps = {
  /** Called for every frame with a code, so many times per second. */
  onCode(code: string): void;
  onProblem(trouble: CameraProblem): void;
};

/** The formats used on asset and building labels. */
const barcodeTypes: BarcodeType[] = ['qr', 'code128', 'code39', 'ean13', 'ean8', 'upc_a', 'itf14'];

/** Shows the camera preview and reports the codes it sees. The camera runs while this is mounted. */
export function ScanPane({ onCode, onProblem }: ScanPaneProps) {
  const [allowed, setAllowed] = useState(false);
  const reportProblem = useEffectEvent(onProblem);
  useEffect(() => {
    Camera.requestCameraPermissionsAsync().then(
      ({ granted, canAskAgain }) => (granted ? setAllowed(true) : reportProblem(canAskAgain ? 'refused' : 'blocked')),
      () => reportProblem('missing'),
    );
  }, []);
  if (!allowed) return null;
  return (
    <CameraView
      style={StyleSheet.absoluteFill}
      barcodeScannerSettings={{ barcodeTypes }}
      onBarcodeScanned={({ data }) => onCode(data)}
      onMountError={() => onProblem('missing')}
    />
  );
}
