import { SvcType } from '../../../src/app/store/svcType'
import { type PlayerOperations } from '../../../src/platform/bridge/types'
import { cameraPicture, isCovered } from '../../cameraPicture'
import { turnHead } from '../../devices/aim'
import { type Service } from '../../gateway/device'
import { recordedPicture } from '../../recordings'
import { asRecord, asText } from '../../values'
import { known } from './doorbells'
import { type CallContext, type Library } from './library'

const [waiting, away, playing, covered] = [0, 1, 2, 4]

/**
 * Whether `id` identifies this camera in the vendor's library. For lock cameras it is attribute 1,
 * for intercoms the start of `devId`.
 */
function hasVendorId(camera: Service, id: string): boolean {
  const { device, type } = camera
  if (type.svcId === SvcType.svcLockCamera) return camera.get('1') === id
  if (type.svcId === SvcType.svcYiKangCamera && known(camera).bid === id) return true
  return device.devId === id || device.devId.startsWith(`${id}-`)
}

const views: string[] = [
  SvcType.svcLockCamera,
  SvcType.svcLeCameraDevice,
  SvcType.svcYiKangCamera,
  SvcType.svcXiongmaiCamera,
  SvcType.svcDoorPhone,
]

const cameraOf = ({ gateway }: CallContext, id: unknown) =>
  [...(gateway?.services() ?? [])].find(
    (one) => views.includes(one.type.svcId) && hasVendorId(one, asText(id)),
  )

/** Vendors' code for a direction (0 to 3) → horizontal and vertical movement: up, down, right, left. */
const directions = [
  [0, 1],
  [0, -1],
  [1, 0],
  [-1, 0],
]
const still = [0, 0]

/**
 * Answers the current ring if the phone has opened the live view since the ring began, so that the
 * other phones stop ringing. A live view that answered an earlier ring and is still open answers
 * the new ring, too.
 */
function noteAnswer({ values, device }: Service, opened: number, { tellOthers }: CallContext) {
  const { rang, answered, look } = values
  if (!rang || answered === rang || (opened < Number(rang) && opened !== look)) return
  // Ignore live views within the first second of a ring, as the phones may not have received the
  // ring's event yet.
  if (Date.now() - Number(rang) < 1000) return
  Object.assign(values, { answered: rang, look: opened })
  for (const result of [device.devId, '0']) tellOthers('cameraVideoCall', { result })
}

export const players: Library<PlayerOperations> = {
  player_picture([id, look], context) {
    const camera = cameraOf(context, id)
    if (!context.gateway || !camera?.device.online) return { code: away }
    const { isSharp, opened } = asRecord(look)
    noteAnswer(camera, Number(opened), context)
    if (camera.type.svcId === SvcType.svcXiongmaiCamera && isCovered(camera))
      return { code: covered }
    const isAsleep =
      camera.type.svcId === SvcType.svcLockCamera
        ? camera.get('10') !== '1'
        : camera.get('awake') === '0'
    if (isAsleep) return { code: waiting }
    return { code: playing, picture: cameraPicture(context.gateway, camera, isSharp !== false) }
  },
  player_film([id, film, seconds], context) {
    const camera = cameraOf(context, id)
    const shown =
      context.gateway &&
      camera?.device.online &&
      recordedPicture(context.gateway, camera, asRecord(film), Number(seconds))
    return shown ? { code: playing, ...shown } : { code: away }
  },
  player_turn([id, isStart, direction], context) {
    const [h = 0, v = 0] = isStart ? (directions[Number(direction)] ?? still) : still
    const camera = cameraOf(context, id)
    if (camera) turnHead(camera, h, v)
  },
}
