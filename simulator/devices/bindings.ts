/*
 * Describes wall buttons and knobs that act on something else, and the commands that bind and
 * unbind them. Most are built by `bindingButton` from a `Binding`, which says where each kind
 * keeps its flags and its target; the scene, doorbell and group buttons store theirs differently
 * and are written out. A bind command checks its value with `accepts` and stores the target, and
 * command 2 clears it in all kinds.
 */
import { SvcType } from '../../src/app/store/svcType'
import { asList, asRecord, asText, type Fields } from '../values'
import { type Attribute, type Command, type ServiceType } from './serviceType'

/** Buttons that are bound to a scene, another switch, a curtain or a light. */

const bound: Attribute = { name: 'bound', start: '0', range: '0|1' }
const target: Attribute = { name: 'device it acts on', start: '' }
const targetEndpoint: Attribute = { name: 'endpoint it acts on', start: '' }
/**
 * Requires a device id; the endpoint isn't checked and may be absent.
 */
const isTarget = (value: unknown) => asText(asRecord(value).devId) !== ''

/**
 * Ids of the attributes that store a button's binding (flags, target device and its endpoint), and
 * of the command that changes it.
 */
interface Binding {
  /**
   * There can be several flags, but binding and unbinding set them all to the same value.
   */
  marks: string[]
  device: string
  endpoint: string
  bind: string
  further?: Record<string, Attribute>
  moreCommands?: Record<string, Command>
}

function bindingButton(svcId: string, name: string, binding: Binding): ServiceType {
  // Command 2 is reserved for unbinding, so `bind` must be a different number. Entries of
  // `further` and `moreCommands` are spread last and would replace those with the same id.
  const { marks, device, endpoint, bind, further = {}, moreCommands = {} } = binding
  // Gives every flag the same value: for the marks "2" and "3", `each('1')` is { 2: '1', 3: '1' }.
  // It serves for the attribute definitions as well as for their values.
  const each = <T>(value: T) => Object.fromEntries(marks.map((id) => [id, value]))
  return {
    svcId,
    name,
    category: 11,
    devType: 'Ha',
    purposes: [
      SvcType.svcSwitch,
      SvcType.svcSceneBtn,
      SvcType.svcDoorbellBtn,
      SvcType.svcDualControlBtn,
      SvcType.svcMagnetCurtainOpen,
      SvcType.svcMagnetCurtainClose,
      SvcType.svcCentralControlBtn,
      SvcType.svcBindingBtn,
    ],
    attributes: { ...each(bound), [device]: target, [endpoint]: targetEndpoint, ...further },
    commands: {
      [bind]: {
        accepts: isTarget,
        run: (value, service) => {
          const { devId, endpoint: ep } = asRecord(value)
          // Flags and target are set in one call, so the button isn't marked as bound without its
          // target. For `knob`, this writes 2, 4 and 5.
          service.set({ ...each('1'), [device]: asText(devId), [endpoint]: asText(ep) })
        },
      },
      2: { assigns: { ...each('0'), [device]: '', [endpoint]: '' } },
      ...moreCommands,
    },
  }
}

/**
 * Both layouts keep the target in attributes 4 and 5. They differ in the number of flags and in
 * the command that binds: 1 for knobs, 5 for buttons.
 */
const knob = { marks: ['2'], device: '4', endpoint: '5', bind: '1' }
const button = { marks: ['2', '3'], device: '4', endpoint: '5', bind: '5' }
const ownButtons = { 10: { name: 'acts by hand too', start: '0', range: '0|1' } }

/** Command that stores a list of target devices. The reply contains the same list. */
function targets(attrId: string): Command {
  return {
    // `every` is true for an empty list, so the array check is needed to refuse values that aren't
    // lists. An empty array is accepted and removes all targets.
    accepts: (value) => asList(value).every(isTarget) && Array.isArray(value),
    run: (value, service) =>
      service.set({ [attrId]: asList(value).map((item): Fields => asRecord(item)) }),
    content: (value) => value,
  }
}

/**
 * Adds a list of targets to both curtain buttons, beside the single target in attributes 4 and 5.
 * Command 6 replaces the whole list and doesn't touch the flags.
 */
const curtainTargets = {
  further: { 12: { name: 'everything it acts on', start: [] } },
  moreCommands: { 6: targets('12') },
}

export const bindingButtons: ServiceType[] = [
  bindingButton(SvcType.svcDualControlBtn, 'Two-way button', { ...button, further: ownButtons }),
  bindingButton(SvcType.svcMagnetCurtainOpen, 'Curtain opener', { ...button, ...curtainTargets }),
  bindingButton(SvcType.svcMagnetCurtainClose, 'Curtain closer', { ...button, ...curtainTargets }),
  bindingButton(SvcType.svcCurtainBinding, 'Curtain knob', { ...knob, further: ownButtons }),
  bindingButton(SvcType.svcDimmingBinding, 'Dimming knob', knob),
  bindingButton(SvcType.svcWarmLightBinding, 'Warmth knob', knob),
  bindingButton(SvcType.svcBindingBtn, 'Direct button', {
    marks: ['1'],
    device: '2',
    endpoint: '3',
    bind: '1',
    // The range contains the model codes "Ff" and "Aa" as numbers: each number consists of the
    // ASCII codes of the two letters.
    further: { 5: { name: 'models it can act on', start: '', range: '18022|16737' } },
  }),
]

/**
 * Keeps a scene id in attribute 3 instead of a device and endpoint. Binding sets the flag in
 * attribute 2 along with it, and unbinding resets both.
 */
export const sceneButton: ServiceType = {
  svcId: SvcType.svcSceneBtn,
  name: 'Scene button',
  category: 11,
  devType: 'Hb',
  purposes: [SvcType.svcSwitch, SvcType.svcDoorbellBtn, SvcType.svcDualControlBtn],
  attributes: {
    1: { name: 'pressed', start: '0', range: '0|1' },
    2: bound,
    3: { name: 'scene', start: '' },
    6: { name: 'clicked', start: '0', range: '0|1' },
  },
  commands: {
    1: {
      // An empty id is refused because attribute 3 is empty when no scene is bound.
      accepts: (value) => asText(asRecord(value).sceneId) !== '',
      run: (value, service) => service.set({ 2: '1', 3: asText(asRecord(value).sceneId) }),
    },
    2: { assigns: { 2: '0', 3: '' } },
  },
  springsBack: { 1: 0.5, 6: 0.5 },
  messageCodes: { '6=1': '010222' },
}

export const doorbellButton: ServiceType = {
  svcId: SvcType.svcDoorbellBtn,
  name: 'Doorbell button',
  category: 8,
  devType: 'Hc',
  purposes: [SvcType.svcSwitch, SvcType.svcSceneBtn, SvcType.svcDualControlBtn],
  attributes: {
    1: { name: 'pressed', start: '0', range: '0|1' },
    2: { name: 'chime it rings', start: '' },
  },
  commands: {
    1: {
      accepts: isTarget,
      // The target is stored whole, as JSON text in a single attribute, so fields besides the
      // device id are kept too. An empty text means that no chime is bound.
      run: (value, service) => service.set({ 2: JSON.stringify(value) }),
    },
    2: { assigns: { 2: '' } },
  },
  springsBack: { 1: 5 },
  messageCodes: { '1=1': '010251' },
}

/**
 * Has no flag for being bound: an empty list in attribute 3 means that the button acts on nothing.
 * Command 1 replaces the list instead of adding to it.
 */
export const groupButton: ServiceType = {
  svcId: SvcType.svcCentralControlBtn,
  name: 'Group button',
  category: 11,
  devType: 'Hd',
  purposes: [SvcType.svcSwitch, SvcType.svcSceneBtn, SvcType.svcDualControlBtn],
  attributes: { 3: { name: 'everything it acts on', start: [] } },
  commands: { 1: targets('3'), 2: { assigns: { 3: [] } } },
}
