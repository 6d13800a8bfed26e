import { CameraView, useCameraPermissions } from 'expo-camera'
import { useEffect, useRef } from 'react'
import { StyleSheet } from 'react-native'

export interface CodeCameraProps {
  /** Called again and again while a code is in the picture. */
  onCode(text: string): void
  /** There is no camera, or the app may not use it. */
  onFail(): void
}

/** What the back camera sees. The phone asks its user first, where he has not been asked. */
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
