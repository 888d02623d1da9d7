import { Camera, CameraView, type BarcodeType } from 'expo-camera';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';

/**
 * Why nothing can be scanned: the user said no, the phone's settings say no, there is no camera that works, the
 * browser lends none to a page without a secure address, or it could not load what reads the codes.
 */
export type CameraProblem = 'refused' | 'blocked' | 'missing' | 'insecure' | 'unloaded';

export type ScanPaneProps = {
  /** Called for each look that finds a code, many times a second while one is in view. */
  onCode(code: string): void;
  onTrouble(trouble: CameraProblem): void;
};

/** What stands on the labels of assets and buildings. */
const barcodeTypes: BarcodeType[] = ['qr', 'code128', 'code39', 'ean13', 'ean8', 'upc_a', 'itf14'];

/** Fills its place with the camera's picture and tells which codes it sees. The camera is on while this is mounted. */
export function ScanPane({ onCode, onTrouble }: ScanPaneProps) {
  const [allowed, setAllowed] = useState(false);
  const tell = useEffectEvent(onTrouble);
  useEffect(() => {
    Camera.requestCameraPermissionsAsync().then(
      ({ granted, canAskAgain }) => (granted ? setAllowed(true) : tell(canAskAgain ? 'refused' : 'blocked')),
      () => tell('missing'),
    );
  }, []);
  if (!allowed) return null;
  return (
    <CameraView
      style={StyleSheet.absoluteFill}
      barcodeScannerSettings={{ barcodeTypes }}
      onBarcodeScanned={({ data }) => onCode(data)}
      onMountError={() => onTrouble('missing')}
    />
  );
}
