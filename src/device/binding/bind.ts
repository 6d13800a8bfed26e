import { askDevice, changeFeatures } from '@/app/gateway/requests'
import { type SceneInfo, type SvcRecord } from '@/app/store'
import { SvcType, type SvcId } from '@/app/store/svcType'
import { isFilled, listOf } from '@/app/store/values'
import { lan_str } from '@/i18n'

import { tellTimeout } from '../commands'

import { boundTo, note, unbound } from './binding'

/** One of several devices that a button acts on. */
export interface BindingTarget {
  devId: string
  endpoint: number
  svcId: string
}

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

/** What each kind of button can act on. */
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

/** A model's two letters as one number: 18022 is "Ff". */
function modelOf(code: string) {
  const number = Number(code)
  return String.fromCharCode(number >> 8, number & 0xff)
}

/** The services that a button could act on. Some buttons reach only what is near, and awake. */
export function candidates(button: SvcRecord, services: SvcRecord[]): SvcRecord[] {
  const types = targetTypes(button)
  const fitting = services.filter(({ svcId }) => types.includes(svcId))
  if (button.svcId !== SvcType.svcBindingBtn) return fitting
  const models = String(button.attrId5Range ?? '')
    .split('|')
    .filter(Boolean)
    .map(modelOf)
  return fitting.filter(
    ({ devType, devOwner, state }) =>
      models.includes(devType) && devOwner === button.devOwner && String(state) === '1',
  )
}

const send = async (button: SvcRecord, cmdId: string, cmdValue: unknown) => {
  const { devId, ep, svcId } = button
  const [answer] = await askDevice(devId, { endpoint: Number(ep), svcId, cmdId, cmdValue })
  return answer
}

/** The button keeps in words what it is bound to, for those who look at it elsewhere. */
const describe = ({ devId, ep }: SvcRecord, name = '') =>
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

/** Has a button act on one device. A refusal is told. */
export async function bindDevice(button: SvcRecord, target: SvcRecord): Promise<boolean> {
  const { status } = await send(button, ...commandFor(button, target))
  if (status !== 0 && status !== 1) {
    tellTimeout()
    return false
  }
  const bound = boundTo(button, target)
  if (Object.keys(bound).length) note(button, bound)
  describe(button, target.svcName)
  return true
}

/** Has a button run a scene. A refusal is told. */
export async function bindScene(button: SvcRecord, scene: SceneInfo): Promise<boolean> {
  const { status } = await send(button, '1', { sceneId: scene.sceneId, operate: 1 })
  if (status !== 0) {
    tellTimeout()
    return false
  }
  note(button, { 2: '1', 3: scene.sceneId })
  describe(button, scene.name)
  return true
}

const isGroupButton = ({ svcId }: SvcRecord) => svcId === SvcType.svcCentralControlBtn
const listPlace = (button: SvcRecord) => (isGroupButton(button) ? '3' : '12')

/** Buttons for curtains may still hold the one that they were bound to before they knew lists. */
function onlyTarget(button: SvcRecord, services: Record<string, SvcRecord>) {
  const { attrId4: devId, attrId5: endpoint } = button
  if (isGroupButton(button) || !isFilled(devId) || !isFilled(endpoint)) return undefined
  const record = services[`${String(devId)}_${String(endpoint)}`]
  return { devId: String(devId), endpoint: Number(endpoint), svcId: record?.svcId ?? '' }
}

export const keyOf = ({ devId, endpoint }: Pick<BindingTarget, 'devId' | 'endpoint'>) =>
  `${devId}_${endpoint}`

/** Everything that the button acts on, in its order. */
export function boundList(button: SvcRecord, services: Record<string, SvcRecord>) {
  const list = listOf<BindingTarget>(button[`attrId${listPlace(button)}`])
  const only = onlyTarget(button, services)
  return only && !list.some((one) => keyOf(one) === keyOf(only)) ? [...list, only] : list
}

/** Gives the button another list of what it acts on. A refusal is told, and leaves the old one. */
export async function bindList(
  button: SvcRecord,
  list: BindingTarget[],
  services: Record<string, SvcRecord>,
): Promise<boolean> {
  const only = onlyTarget(button, services)
  if (only) {
    const { status } = await send(button, '2', '')
    if (status !== 0) {
      tellTimeout()
      return false
    }
  }
  const { status, content } = await send(button, isGroupButton(button) ? '1' : '6', list)
  if (status === 0) {
    note(button, { ...(only && unbound(button)), [listPlace(button)]: content ?? [] })
    return true
  }
  // It is back at what it did before, if it still answers.
  if (only) {
    const restored = await send(button, '5', { ...only, cmdId: '3', cmdValue: '' })
    if (restored.status < 0) note(button, unbound(button))
  }
  tellTimeout()
  return false
}
