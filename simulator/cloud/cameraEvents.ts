import { SvcType } from '../../src/app/store/svcType'
import { type MessageDraft } from '../gateway/messageDrafts'

/** Alarm or ring that a camera or doorbell has recorded. */
export interface CameraEvent {
  time: number
  isRing: boolean
  /**
   * Type code of the recording, as doorbells use it: 3 thumbnails, 4 full pictures, 5 a clip, 9 a
   * clip in segments.
   */
  type: number
  pictures: number
  /** The event is still listed, but its pictures and clips can't be loaded any more. */
  isLost: boolean
}

const kinds: Partial<Record<string, Pick<CameraEvent, 'isRing' | 'type'>>> = {
  '010031': { isRing: false, type: 4 },
  '010131': { isRing: true, type: 3 },
  '010151': { isRing: false, type: 5 },
}

const withCameras: string[] = [
  SvcType.svcLeCameraDevice,
  SvcType.svcYiKangCamera,
  SvcType.svcXiongmaiCamera,
]

/** Events in the camera vendors' clouds, newest first. */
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

  /** Records an event for each alarm message of a camera. */
  hear({ deviceId = '', serviceId = '', messageCode }: MessageDraft) {
    const kind = withCameras.includes(serviceId) && kinds[messageCode]
    if (kind) this.add(deviceId, kind)
  }

  /** Events of a camera between two timestamps, both included. */
  between(devId: string, from: number, to: number): CameraEvent[] {
    return (this.cameras.get(devId) ?? []).filter(({ time }) => time >= from && time <= to)
  }

  clear(devId: string, isRing: boolean) {
    const all = this.cameras.get(devId) ?? []
    this.cameras.set(
      devId,
      all.filter((cameraEvent) => cameraEvent.isRing !== isRing),
    )
  }
}

const scenes = 3

/** File names of the event's pictures and clips. The files are served at /pictures/alarm/. */
export function filesOf(cameraEvent: CameraEvent, scene = 'porch') {
  const { time, type, pictures, isLost, isRing } = cameraEvent
  // If the event has a single picture, the minute of the event determines which one, so that not
  // all events show the same picture.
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
