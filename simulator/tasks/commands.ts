import { refused } from '../gateway/codes'
import { type Gateway } from '../gateway/gateway'
import { type HouseCommand } from '../gateway/houseCommand'
import { type LinkageTask, type SceneInfo, type TimeTask } from '../gateway/records'
import { Refusal } from '../refusal'
import { asRecord, asText, type Fields } from '../values'
import { keepHomeMode } from './homeMode'

const mostFavourites = 4

const blankScene: SceneInfo = {
  sceneId: '',
  name: '',
  icon: '',
  state: '0',
  userId: '',
  personal: '0',
  startRecomm: '00:00',
  endRecomm: '00:00',
  recommId: '',
  num: '',
  zoneId: '',
  favorites: '0',
  zoneCtrl: '0',
  type: 0,
  priority: -1,
}
const blankTimer: TimeTask = {
  iftttId: '',
  name: '',
  icon: '',
  num: '',
  state: '1',
  personal: '0',
  triggers: [],
}
const blankRoutine: LinkageTask = {
  programId: '',
  name: '',
  icon: '',
  num: '',
  state: '1',
  personal: '0',
}

function saveScene(gateway: Gateway, fields: Fields): SceneInfo {
  const sceneId = asText(fields.sceneId)
  const favourites = gateway.scenes.filter((scene) => scene.favorites === '1')
  const isNewFavourite =
    asText(fields.favorites) === '1' && !favourites.some((scene) => scene.sceneId === sceneId)
  if (isNewFavourite && favourites.length >= mostFavourites)
    throw new Refusal(refused.tooManyFavourites)
  const old = gateway.scenes.find((scene) => scene.sceneId === sceneId)
  // Only scenes of type 1 can be switched off, and saving doesn't change their state. All other
  // scenes have the state "0".
  const state = Number(fields.type ?? old?.type) === 1 ? undefined : '0'
  return gateway.smart.save('scenes', sceneId, { ...fields, state }, blankScene)
}

/**
 * One command for two purposes: if it has a `state` from "1" to "3" and no name, it runs the scene;
 * otherwise it saves the scene.
 */
const saveOrRunScene: HouseCommand = (value, gateway, { name }) => {
  const fields = asRecord(value)
  const state = asText(fields.state)
  if (!['1', '2', '3'].includes(state) || 'name' in fields)
    return { content: saveScene(gateway, fields) }
  const { sceneId } = gateway.smart.find('scenes', asText(fields.sceneId))
  gateway.smart.runScene(sceneId, state, { kind: 'person', name })
}

const saveTimer: HouseCommand = (value, gateway) => {
  const fields = asRecord(value)
  const id = asText(fields.iftttId)
  const { triggers } = gateway.smart.taskOf(id)
  return { content: gateway.smart.save('timers', id, { ...fields, triggers }, blankTimer) }
}

const saveRoutine: HouseCommand = (value, gateway) => {
  const fields = asRecord(value)
  const id = asText(fields.programId)
  return { content: gateway.smart.save('routines', id, fields, blankRoutine) }
}

const disarmed = '1'

/**
 * Binds a security mode to the task that arms its sensors. If the mode is active, the change takes
 * effect at once.
 */
const bindSecurity: HouseCommand = (value, gateway, { name }) => {
  const { id, type, state } = asRecord(value)
  const { actuators } = gateway.smart.taskOf(asText(id))
  const binding = { id: asText(id), type: Number(type), state: asText(state) }
  const others = gateway.bindings.filter((other) => other.type !== binding.type)
  gateway.bindings = [...others, binding]
  const mode = String(binding.type)
  if (mode !== disarmed && mode === gateway.houseService.get('28'))
    gateway.engine.guard(mode, actuators, { kind: 'person', name })
  // Return the id exactly as the phone has sent it, as a number or a text: phones compare the two
  // strictly.
  return { content: { ...binding, id } }
}

const unbindSecurity: HouseCommand = (value, gateway) => {
  const { taskId } = gateway.smart.taskOf(asText(value))
  gateway.tasks.delete(taskId)
  gateway.bindings = gateway.bindings.filter(({ id }) => id !== taskId)
}

/**
 * Switches the security mode: "1" disarmed, "2" away, "3" home. A mode can only be armed if it has
 * a task with the sensors to arm.
 */
const setSecurity: HouseCommand = (value, gateway, { name }) => {
  const mode = asText(value)
  if (![disarmed, '2', '3'].includes(mode)) throw new Refusal(refused.badValue)
  keepHomeMode(gateway)
  const binding = gateway.bindings.find(({ type }) => String(type) === mode)
  const isFreed = mode === disarmed && gateway.houseService.get('28') !== disarmed
  if (!binding && !isFreed) throw new Refusal(refused.noSecurityTask)
  const actuators = binding ? gateway.smart.taskOf(binding.id).actuators : []
  gateway.engine.guard(mode, actuators, { kind: 'person', name })
}

const listSecurity: HouseCommand = (_, gateway) => {
  keepHomeMode(gateway)
  return { content: gateway.bindings }
}

export const taskCommands: Record<string, HouseCommand> = {
  18: (_, gateway) => ({ content: gateway.scenes }),
  19: (value, gateway) => ({ content: saveScene(gateway, asRecord(value)) }),
  20: saveOrRunScene,
  21: (id, gateway, { name }) => gateway.smart.remove('scenes', asText(id), '020011', name),
  25: (_, gateway) => ({ content: gateway.timers }),
  26: saveTimer,
  27: saveTimer,
  28: (id, gateway, { name }) => gateway.smart.remove('timers', asText(id), '020021', name),
  33: (_, gateway) => ({ content: gateway.routines }),
  34: saveRoutine,
  35: saveRoutine,
  36: (id, gateway, { name }) => gateway.smart.remove('routines', asText(id), '020031', name),
  40: (value, gateway, { name }) => gateway.smart.testRun(value, { kind: 'person', name }),
  43: (value, gateway) => void (gateway.recommended = asRecord(value)),
  44: (_, gateway) => ({ content: gateway.recommended }),
  47: (value, gateway) => ({ content: gateway.smart.orderScenes(value) }),
  56: setSecurity,
  61: listSecurity,
  62: bindSecurity,
  63: bindSecurity,
  64: unbindSecurity,
}
