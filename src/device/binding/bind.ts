import { sendToDevice, changeFeatures, NO_ANSWER } from '@/app/gateway/requests'
import { type SceneInfo, type SvcRecord } from '@/app/store'
import { SvcType, type SvcId } from '@/app/store/svcType'
import { lan_str } from '@/i18n'

import { showRequestFailed } from '../commands'

import {
  boundTo,
  storeAttributes,
  refetchBinding,
  targetOf,
  unbound,
  type BindingTarget,
  type Target,
} from './binding'

const onOff: SvcId[] = [
  SvcType.svcSwitch,
  SvcType.svcFreshAir,
  SvcType.svcExhaust,
  SvcType.svcFan,
  SvcType.svcWaterPump,
  SvcType.svcDimmingBtn,
  SvcType.svcColorLight,
  SvcType.svcWarmLight,
]
const motors: SvcId[] = [SvcType.svcCurtainMotor, SvcType.svcCurtainMotorDevice]
const curtains: SvcId[] = [...motors, SvcType.svcCurtainController]

/** Service types that each type of wall button can be bound to. */
const targets: Partial<Record<SvcId, SvcId[]>> = {
  [SvcType.svcDualControlBtn]: onOff,
  [SvcType.svcMagnetCurtainOpen]: curtains,
  [SvcType.svcMagnetCurtainClose]: curtains,
  [SvcType.svcCurtainBinding]: motors,
  [SvcType.svcDimmingBinding]: [SvcType.svcDimmingBtn],
  [SvcType.svcWarmLightBinding]: [SvcType.svcWarmLight],
  [SvcType.svcDoorbellBtn]: [SvcType.svcDoorbell],
  [SvcType.svcCentralControlBtn]: [
    SvcType.svcDimmingBtn,
    SvcType.svcColorLight,
    SvcType.svcWarmLight,
  ],
  [SvcType.svcBindingBtn]: [...onOff, SvcType.svcSocket],
}

export const targetTypes = ({ svcId }: SvcRecord) => targets[svcId] ?? []

/** Decodes the two letters of a device model, which are packed into one number: 18022 is "Ff". */
function modelOf(code: string) {
  const number = Number(code)
  return String.fromCharCode(number >> 8, number & 0xff)
}

/**
 * Services that a wall button can be bound to. An `svcBindingBtn` only reaches online devices of
 * certain models on its own gateway.
 */
export function candidates(button: SvcRecord, services: SvcRecord[]): SvcRecord[] {
  const types = targetTypes(button)
  const ofType = services.filter(({ svcId }) => types.includes(svcId))
  if (button.svcId !== SvcType.svcBindingBtn) return ofType
  const models = String(button.attrId5Range ?? '')
    .split('|')
    .filter(Boolean)
    .map(modelOf)
  return ofType.filter(
    ({ devType, devOwner, state }) =>
      models.includes(devType) && devOwner === button.devOwner && String(state) === '1',
  )
}

export const send = async (button: SvcRecord, cmdId: string, cmdValue: unknown) => {
  const { devId, ep, svcId } = button
  const [answer] = await sendToDevice(devId, { endpoint: Number(ep), svcId, cmdId, cmdValue })
  return answer
}

/**
 * Makes the binding visible on other pages. These pages show the name of the appliance that is
 * connected to the button, so the text "Bound to NAME" is saved as this name.
 */
const saveDescription = ({ devId, ep }: SvcRecord, name = '') =>
  void changeFeatures(devId, {
    endpoint: Number(ep),
    featureId: '8',
    attrId: '12',
    attrValue: lan_str('device_binding_scen_hint', { name }),
  })

function commandFor({ svcId }: SvcRecord, target: SvcRecord): [cmdId: string, cmdValue: object] {
  const { devId, ep } = target
  if (svcId === SvcType.svcDoorbellBtn) return ['1', { devId, ep: String(ep) }]
  const value: BindingTarget = { devId, endpoint: ep, svcId: target.svcId }
  const isToggle = [
    SvcType.svcDualControlBtn,
    SvcType.svcMagnetCurtainOpen,
    SvcType.svcMagnetCurtainClose,
  ].some((type) => type === svcId)
  return isToggle ? ['5', { ...value, cmdId: '3', cmdValue: '' }] : ['1', value]
}

/**
 * After a timeout, the binding may have been saved nevertheless: reads it from the button and
 * compares it with `wanted`.
 */
async function isBoundTo(button: SvcRecord, wanted: Target) {
  const now = await refetchBinding(button, Object.keys(unbound(button)))
  return JSON.stringify(targetOf(now)) === JSON.stringify(wanted)
}

/** Binds a wall button to one device. On an error it shows a toast and returns false. */
export async function bindDevice(button: SvcRecord, target: SvcRecord): Promise<boolean> {
  const { devId, ep } = target
  const { status } = await send(button, ...commandFor(button, target))
  const isDone = status === 0 || status === 1
  if (!isDone && !(status === NO_ANSWER && (await isBoundTo(button, { devId, ep: String(ep) })))) {
    showRequestFailed()
    return false
  }
  const bound = boundTo(button, target)
  if (Object.keys(bound).length) storeAttributes(button, bound)
  saveDescription(button, target.svcName)
  return true
}

/** Binds a wall button to a scene. On an error it shows a toast and returns false. */
export async function bindScene(button: SvcRecord, scene: SceneInfo): Promise<boolean> {
  const { sceneId } = scene
  const { status } = await send(button, '1', { sceneId, operate: 1 })
  if (status !== 0 && !(status === NO_ANSWER && (await isBoundTo(button, { sceneId })))) {
    showRequestFailed()
    return false
  }
  storeAttributes(button, { 2: '1', 3: sceneId })
  saveDescription(button, scene.name)
  return true
}
