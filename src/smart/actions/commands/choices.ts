/*
 * Builds the actions of devices that need little more than a fixed set of commands, from switches
 * and curtains to cameras and locks. Plain choices carry a constant command, which `isChosen` in
 * `actionType` can compare with a stored one. Where the command is computed from the device's
 * record, the choice brings its own `isChosen`, because a function can't be compared.
 * `describeAction` takes the label of the first matching choice unless `describe` returns a text,
 * so choices that share a command id have to differ in their value.
 */
import { type SvcRecord } from '@/app/store'
import { attribute, supportsCommands } from '@/app/store/record'
import { isFilled, parseJson } from '@/app/store/values'
import { channelOf } from '@/camera/live/settings'
import { avScenes } from '@/device'
import { lan_str, withUnit, type TextKey } from '@/i18n'

import { type ActionType, type Choice } from './actionType'

/**
 * Without `cmdValue` the property is left out entirely, so selecting the choice keeps the current
 * value; an empty string replaces that value. In both cases any stored value matches.
 */
const choice = (label: TextKey, cmdId: string, cmdValue?: string): Choice => ({
  label,
  command: { cmdId, ...(cmdValue !== undefined && { cmdValue }) },
})

const close = choice('smart_closed_2', '2')
const open = choice('smart_opend_2', '1')

/**
 * The toggle is offered only if the device supports command 3. `quick` reuses the same two choice
 * objects, in reverse order.
 */
export const switched: ActionType = {
  choices: [open, close, { ...choice('smart_switch', '3', ''), shownIf: supportsCommands('3') }],
  quick: [close, open],
}

const closeValve = choice('device_valve_close', '2')
const openValve = choice('smart_pull_open', '1')
export const mechanicalHand: ActionType = {
  choices: [openValve, closeValve],
  quick: [closeValve, openValve],
}

/**
 * Both choices send command 1, so only the value tells them apart.
 */
const guards = [choice('scene_disarm', '1', '0'), choice('scene_fortify', '1', '1')]
export const arming: ActionType = { choices: guards, quick: guards }

const curtainOrders = [
  choice('smart_pull_open', '1', ''),
  choice('smart_shut_down', '2', ''),
  choice('smart_stop', '3', ''),
]
export const curtainController: ActionType = {
  choices: curtainOrders,
  // For command 4 with "30" the text is "Open 30%". Returning undefined for other commands makes
  // `describeAction` use the choice's label.
  describe: ({ cmdId, cmdValue = '' }) =>
    cmdId === '4' ? `${lan_str('smart_pull_open')} ${withUnit(cmdValue, '%')}` : undefined,
}
export const curtain: ActionType = { ...curtainController, panel: 'curtain' }

export const siren: ActionType = {
  choices: [
    choice('audible_alarm_clear', '1', ''),
    choice('audible_alarm_alarm', '2', '1'),
    choice('audible_alarm_fire', '2', '2'),
  ],
}

export const doorbell: ActionType = { choices: [choice('device_doorbell_ring', '5')] }

export const vacuum: ActionType = {
  choices: [
    choice('device_sweeping_smart_auto', '2', '1'),
    choice('device_sweeping_recharge', '2', '4'),
    choice('device_close', '1', '0'),
  ],
}

/**
 * A value without a readable state gives the text "undefined", which equals none of the states
 * used below.
 */
const stateOf = (cmdValue: unknown) => String(parseJson<{ state?: unknown }>(cmdValue)?.state)

/**
 * Choice that changes a setting of a camera. The command's value is JSON with the camera's channel
 * and the new state.
 */
const setting = (label: TextKey, cmdId: string, state: string): Choice => ({
  label,
  command: (record) => ({
    cmdId,
    cmdValue: JSON.stringify({ channelId: channelOf(record), state }),
  }),
  // Compares the state but not the channel, so the choice is recognised whatever channel was
  // stored.
  isChosen: (command) => command.cmdId === cmdId && stateOf(command.cmdValue) === state,
})
const ifTaken = (cmdId: string, ...choices: [TextKey, state: string][]) =>
  choices.map(([label, state]) => ({
    ...setting(label, cmdId, state),
    shownIf: supportsCommands(cmdId),
  }))

/**
 * For command 4 the states are inverted: "0" shows the lens and "1" hides it.
 */
export const camera: ActionType = {
  choices: [
    {
      ...setting('smart_open_video', '27', '1'),
      isChosen: ({ cmdId }) => cmdId === '27',
    },
    setting('ai_camera_motion_detection_on', '1', '1'),
    setting('ai_camera_motion_detection_off', '1', '0'),
    ...ifTaken('4', ['ai_camera_lens_on', '0'], ['ai_camera_hide_the_lens', '1']),
    ...ifTaken('28', ['camera_siren_on', '1'], ['camera_siren_off', '0']),
    ...ifTaken('13', ['camera_spotlight_on', '1'], ['camera_spotlight_off', '0']),
  ],
}

export const avController: ActionType = {
  choices: Object.entries(avScenes).map(([number, label]) => ({
    ...choice(label!, '1', number),
    // Splitting compares whole numbers: with "0,2,9" the scenes 0, 2 and 9 are shown, whereas a
    // text search for "1" would also hit "10".
    shownIf: (record) => attribute(record, 1).split(',').includes(number),
    isChosen: ({ cmdValue }) => cmdValue === number,
  })),
}

/**
 * Choices that start and stop a function of the drying rack. The start command contains the running
 * time that is set on the rack, or 30 if none is set.
 */
const runs = (cmdId: string, on: TextKey, off: TextKey): Choice[] => {
  // Looks only at the part before the comma: "1,45" is on, while "0,0" and a missing value are
  // off. The start choice thus stays selected if the rack's running time changes later.
  const isOn = (cmdValue = '') => cmdValue.split(',')[0] === '1'
  return [
    {
      label: on,
      command: ({ attrId9 }) => ({ cmdId, cmdValue: `1,${isFilled(attrId9) ? attrId9 : '30'}` }),
      isChosen: (command) => command.cmdId === cmdId && isOn(command.cmdValue),
    },
    {
      ...choice(off, cmdId, '0,0'),
      isChosen: (command) => command.cmdId === cmdId && !isOn(command.cmdValue),
    },
  ]
}

export const dryingRack: ActionType = {
  choices: [
    choice('drying_rack_up', '1', '1'),
    choice('drying_rack_down', '1', '0'),
    choice('drying_rack_stop', '1', '2'),
    choice('smart_drying_rack_1', '4', '1'),
    choice('smart_drying_rack_2', '4', '0'),
    ...runs('5', 'smart_drying_rack_3', 'smart_drying_rack_4'),
    ...runs('6', 'smart_drying_rack_5', 'smart_drying_rack_6'),
    ...runs('7', 'smart_drying_rack_7', 'smart_drying_rack_8'),
  ],
}

/** Whether the lock can be opened remotely; otherwise a task needs one of its passcodes. */
export const supportsRemoteUnlock = ({ cmds }: SvcRecord) => !cmds?.length || cmds.includes('17')

export const lock: ActionType = {
  panel: 'lock',
  // Returns an empty text, not undefined, for other commands; there are no choices to fall back
  // on.
  describe: ({ cmdId = '' }) => (['1', '17'].includes(cmdId) ? lan_str('smartlock_open') : ''),
  // Replaces the stored command with 17 whenever the lock can be opened remotely, even if the task
  // held a passcode command.
  initialCommand: (command, record) =>
    supportsRemoteUnlock(record) ? { cmdId: '17', cmdValue: '' } : command,
}
