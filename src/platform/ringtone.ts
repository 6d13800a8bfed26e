import { log } from './log'
import { playSound } from './sound'

const RATE = 8000
const LENGTH = 3
/** Two strikes of a gong: start in seconds, pitch in Hz. The rest of the sound is a pause. */
const strikes = [
  { at: 0, pitch: 660 },
  { at: 0.6, pitch: 520 },
]

const bytes = (value: number, count: number) =>
  Array.from({ length: count }, (_, place) => (value >> (8 * place)) & 255)
const letters = (word: string) => [...word].map((letter) => letter.charCodeAt(0))

function sample(place: number) {
  const now = place / RATE
  const level = strikes
    .filter(({ at }) => now >= at)
    .reduce(
      (sum, { at, pitch }) => sum + Math.sin(2 * Math.PI * pitch * now) * Math.exp(-3 * (now - at)),
      0,
    )
  return Math.round(128 + 60 * level)
}

/** Generates the sound as a WAV file, as apps can't use the phone's own ringtone. */
function gong(): string {
  const sound = Array.from({ length: RATE * LENGTH }, (_, place) => sample(place))
  const format = [...bytes(16, 4), ...bytes(1, 2), ...bytes(1, 2), ...bytes(RATE, 4)]
  const file = [
    ...letters('RIFF'),
    ...bytes(36 + sound.length, 4),
    ...letters('WAVEfmt '),
    ...[...format, ...bytes(RATE, 4), ...bytes(1, 2), ...bytes(8, 2)],
    ...letters('data'),
    ...bytes(sound.length, 4),
    ...sound,
  ]
  return `data:audio/wav;base64,${btoa(file.map((byte) => String.fromCharCode(byte)).join(''))}`
}

let stop: (() => void) | undefined

export function ring(isOn: boolean) {
  stop?.()
  stop = undefined
  if (!isOn) return
  try {
    stop = playSound(gong(), { repeats: true })
  } catch (error) {
    log.warn(`the phone can't ring: ${error}`)
  }
}
