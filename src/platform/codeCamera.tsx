import { CameraView, useCameraPermissions } from 'expo-camera'
import { useEffect, useRef } from 'react'
import { StyleSheet } from 'react-native'

export interface CodeCameraProps {
  /** Called repeatedly while a QR code is in view. */
  onCode(text: string): void
  /** Called if there is no camera, or no permission for it. */
  onFail(): void
}

/** QR scanner with the back camera. Requests the camera permission if necessary. */
export default function CodeCamera({ onCode, onFail }: CodeCameraProps) {
  const [permission, ask] = useCameraPermissions()
  const fail = useRef(onFail)
  useEffect(() => {
    ask().then(
      ({ granted }) => granted || fail.current(),
      () => fail.current(),
    )
  }, [ask])
  if (!permission?.granted) return null
  return (
    <CameraView
      facing="back"
      barcodeScannerSettings={{ barcodeTypes: ['qr'] }}
      onBarcodeScanned={({ data }) => onCode(data)}
      onMountError={onFail}
      style={StyleSheet.absoluteFill}
    />
  )
}
