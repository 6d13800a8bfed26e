import { type CameraEvents } from '../cloud/cameraEvents'
import { type Gateway } from '../gateway/gateway'

const minute = 60_000

/**
 * Camera → its events on each day: minutes after midnight, type and number of pictures. Only one
 * quiet day has no events.
 */
const ordinary: Record<string, [minutes: number, type: number, pictures: number][]> = {
  'Driveway camera': [395, 439, 483, 655, 790, 846, 912, 1040, 1105, 1266].map((at) => [at, 4, 1]),
  'Garden camera': [372, 688, 1019].map((at) => [at, 4, 1]),
  'Video doorbell': [
    [484, 3, 2],
    [704, 4, 3],
    [903, 5, 1],
    [1142, 9, 1],
  ],
}
const rings = [705, 905]
const quietDay = 3

/** Adds events of the last days to the camera vendors' clouds. */
export function addDemoCameraEvents(gateway: Gateway, cameraEvents: CameraEvents) {
  const today = new Date()
  for (const { device, facts } of gateway.services()) {
    const alarms = ordinary[facts.svcName ?? ''] ?? []
    for (let ago = 0; ago < 7; ago++) {
      if (ago === quietDay) continue
      const at = (minutes: number) =>
        new Date(today.getFullYear(), today.getMonth(), today.getDate() - ago).getTime() +
        (minutes + ((ago * 7 + minutes) % 13)) * minute
      const add = (time: number, cameraEvent: object) => {
        if (time < Date.now()) cameraEvents.add(device.devId, { time, ...cameraEvent })
      }
      for (const [minutes, type, pictures] of alarms) add(at(minutes), { type, pictures })
      if (facts.svcName === 'Video doorbell')
        for (const minutes of rings) add(at(minutes), { isRing: true, type: 3 })
    }
  }
}
