import { type MessageDraft } from '../gateway/messageDrafts'

/** What a camera or doorbell keeps of somebody who came by. */
export interface CameraEvent {
  time: number
  isRing: boolean
  /** As doorbells count them: 3 small pictures, 4 large ones, 5 a clip, 9 a clip that comes in pieces. */
  type: number
  pictures: number
  /** Its pictures and clips are gone. */
  isLost: boolean
}

const kinds: Partial<Record<string, Pick<CameraEvent, 'isRing' | 'type'>>> = {
  '010031': { isRing: false, type: 4 },
  '010131': { isRing: true, type: 3 },
  '010151': { isRing: false, type: 5 },
}

const withCameras = ['45', '55', '84']

/** What the clouds of the cameras' makers keep, newest first. */
export class CameraEvents {
  private readonly cameras = new Map<string, CameraEvent[]>()

  add(devId: string, given: Partial<CameraEvent>) {
    const usual = { time: Date.now(), isRing: false, type: 4, pictures: 1, isLost: false }
    const all = [...(this.cameras.get(devId) ?? []), { ...usual, ...given }]
    this.cameras.set(
      devId,
      all.sort((a, b) => b.time - a.time),
    )
  }

  /** A camera that tells of somebody has also looked. */
  hear({ deviceId = '', serviceId = '', messageCode }: MessageDraft) {
    const kind = withCameras.includes(serviceId) && kinds[messageCode]
    if (kind) this.add(deviceId, kind)
  }

  /** From the first to the last moment given, both included. */
  between(devId: string, from: number, to: number): CameraEvent[] {
    return (this.cameras.get(devId) ?? []).filter(({ time }) => time >= from && time <= to)
  }

  clear(devId: string, isRing: boolean) {
    const all = this.cameras.get(devId) ?? []
    this.cameras.set(
      devId,
      all.filter((sighting) => sighting.isRing !== isRing),
    )
  }
}

const scenes = 3

/** The files of a sighting, below /pictures/alarm/. */
export function filesOf(sighting: CameraEvent, scene = 'porch') {
  const { time, type, pictures, isLost, isRing } = sighting
  // Single pictures aren't all alike.
  const first = pictures === 1 ? Math.floor(time / 60_000) : 0
  const stills = Array.from(
    { length: pictures },
    (_, place) => `${scene}-${1 + ((first + place) % scenes)}.png`,
  )
  const clips = { 5: ['porch.mp4'], 9: ['porch.m3u8'] }[type]
  const large = clips ?? (type === 4 || isRing ? stills : [])
  const found = (name: string) => (isLost ? `lost-${name}` : name)
  return { small: stills.map(found), large: large.map(found) }
}
