import { QRCanvas, rearCamera } from 'qr/dom.js'
import { useEffect, useRef } from 'react'

import { type CodeCameraProps } from './codeCamera'

const FRAME_INTERVAL = 150

/** QR scanner with the webcam. QR codes are decoded in JS, as few browsers have `BarcodeDetector`. */
export default function CodeCamera({ onCode, onFail }: CodeCameraProps) {
  const video = useRef<HTMLVideoElement>(null)
  const told = useRef({ onCode, onFail })
  useEffect(() => {
    told.current = { onCode, onFail }
  })

  useEffect(() => {
    let isOpen = true
    async function watch(player: HTMLVideoElement) {
      const camera = await rearCamera(player)
      const reader = new QRCanvas()
      while (isOpen) {
        const text = await camera.readFrame(reader, true)
        if (isOpen && typeof text === 'string') told.current.onCode(text)
        await new Promise((resolve) => setTimeout(resolve, FRAME_INTERVAL))
      }
      camera.stop()
    }
    watch(video.current!).catch(() => isOpen && told.current.onFail())
    return () => {
      isOpen = false
    }
  }, [])

  return (
    <video
      ref={video}
      autoPlay
      muted
      playsInline
      style={{ position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' }}
    />
  )
}
