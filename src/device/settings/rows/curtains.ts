/*
 * Defines the setting rows for curtain motors, curtain controllers and motors with end limits.
 * Direction and travel time are shared between the lists, and a list that needs other behaviour
 * spreads the shared row and overrides parts of it. For motors with limits the order of use
 * matters: both limits must be stored before the travel time can be measured.
 */
import { type SvcRecord } from '@/app/store'
import { wholeNumber } from '@/app/store/values'
import { lan_str, type TextKey } from '@/i18n'
import { numbers, UI } from '@/ui'

import {
  endpoint,
  isOn,
  isSet,
  leadsTo,
  toggle,
  type CommandRow,
  type Question,
  type SettingRow,
} from '../settingRow'

/**
 * The attribute is the same for all curtain devices but the command isn't, so each list passes its
 * own: 9, 7 or 12.
 */
const direction = (cmdId: string) =>
  toggle('device_curtain_direction_change', 3, cmdId, { shownIf: isSet(3) })

const travelTime = leadsTo('device_curtain_track_length', 'Curtain_StrokeCalculate', endpoint)

export const curtainMotor: SettingRow[] = [
  direction('9'),
  {
    // Inverted: the switch is on if pulling the curtain starts the motor, but the device stores
    // whether pulling is ignored.
    ...toggle('device_curtain_manual_start', 4, '10', { shownIf: isSet(4) }),
    value: ({ attrId4 }) => String(attrId4) === '0',
    // Must be inverted in the same way as value: switching on sends "0", which value then reads as
    // on. Changing just one of them would make the switch jump back.
    command: (on: boolean) => ({ cmdId: '10', cmdValue: on ? '0' : '1' }),
  },
  travelTime,
]

export const curtainController: SettingRow[] = [direction('7')]

const hasUpperLimit = isOn(4)
const hasLowerLimit = isOn(5)

/** Row that stores the current position of the curtain as its upper or lower limit. */
const limit = (
  label: TextKey,
  cmdId: string,
  isDone: (record: SvcRecord) => boolean,
  question: Question,
): CommandRow => ({
  kind: 'command',
  label,
  offline: 'works',
  isDone,
  // The text tells whether a limit is stored, not where it is. The row can be used again to
  // replace a limit.
  value: (record) => lan_str(isDone(record) ? 'curtain_limit_set' : 'house_go_to_set'),
  question: () => question,
  command: () => ({ cmdId }),
})

/**
 * An unreported attrId7 isn't "0", so the mode is shown as "1" and the grade row stays hidden.
 */
const isInching = ({ attrId7 }: SvcRecord) => String(attrId7) === '0'

export const motorWithLimits: SettingRow[] = [
  limit('curtain_limit_up', '5', hasUpperLimit, {
    title: 'curtain_limit_up_1',
    text: ['curtain_limit_up_2', 'curtain_limit_up_3'],
  }),
  limit('curtain_limit_down', '6', hasLowerLimit, {
    title: 'curtain_limit_down_1',
    text: ['curtain_limit_down_2', 'curtain_limit_up_3'],
  }),
  {
    kind: 'command',
    label: 'curtain_limit_clear',
    offline: 'works',
    question: () => ({ title: 'curtain_limit_clear_1', text: 'curtain_limit_clear_2' }),
    command: () => ({ cmdId: '7' }),
  },
  {
    kind: 'choice',
    label: 'curtain_mode_set',
    startsCard: true,
    offline: 'works',
    choices: () => [
      ['1', lan_str('curtain_mode_1')],
      ['0', lan_str('curtain_mode_2')],
    ],
    value: (record) => (isInching(record) ? '0' : '1'),
    command: (code) => ({ cmdId: '9', cmdValue: code }),
  },
  {
    kind: 'number',
    label: 'device_ed_grade',
    offline: 'works',
    shownIf: isInching,
    numbers: () => numbers(1, 10),
    // Here the attribute number and command number differ: the grade is read from attrId6 and sent
    // with command 8.
    value: ({ attrId6 }) => wholeNumber(attrId6),
    command: (grade) => ({ cmdId: '8', cmdValue: String(grade) }),
  },
  { ...direction('12'), startsCard: true },
  {
    ...travelTime,
    startsCard: true,
    // Overrides the shared row's open, so it must follow the spread. With only one limit set, the
    // user gets an alert and stays on this page; with both, the shared open runs.
    open: (record) =>
      hasUpperLimit(record) && hasLowerLimit(record)
        ? travelTime.open(record)
        : void UI.alert(lan_str('house_hint'), lan_str('curtain_limit_set_first'), {
            confirmLabelText: lan_str('house_i_konw'),
          }),
  },
]
