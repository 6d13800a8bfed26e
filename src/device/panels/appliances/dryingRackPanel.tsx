/*
 * Shows the position of a drying rack, the time left of its programmes and a grid of buttons to
 * move it, light it and run programmes. The `programmes` table ties each programme's button to its
 * command, attributes and texts. A press goes through `press`, which asks or refuses where needed,
 * and `rackCommand` then derives the command from the reported state. The same attribute value
 * tells whether a programme runs, how long it has left and whether its button is lit.
 */
import { Image, StyleSheet, View } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { wholeNumber } from '@/app/store/values'
import { withWordUnit, lan_str, type TextKey } from '@/i18n'
import { Colors, ImageRegistry, Space, Text, Type, UI, useDoubleTapGuard } from '@/ui'

import { type PanelCommand } from '../../commands'
import { type ControlViewProps } from '../../panelProps'

import { OptionButtons } from '../optionButtons'
import { PanelFrame } from '../panelFrame'
import { usePanel } from '../usePanel'

const { deviceIcon } = ImageRegistry

interface Programme {
  name: TextKey
  cmdId: string
  /**
   * Id of the attribute that reports whether the programme is running and how many minutes are
   * left, such as "1,25".
   */
  attribute: number
  /**
   * Id of the attribute with the default duration in minutes. A programme that is started in this
   * panel runs for this time.
   */
  defaultDuration: number
  /**
   * Text in front of the remaining time.
   */
  left: TextKey
  /**
   * Question to confirm before a running programme is stopped.
   */
  stop: TextKey
}

/**
 * The keys double as button codes, and their order is the order of the buttons. Air and heat
 * drying share attribute 9 as their default duration, while disinfection has its own.
 */
const programmes = {
  air: {
    name: 'drying_rack_air_dry',
    cmdId: '5',
    attribute: 6,
    defaultDuration: 9,
    left: 'drying_rack_time_1',
    stop: 'drying_rack_cancel_1',
  },
  heat: {
    name: 'drying_rack_strong_dry',
    cmdId: '6',
    attribute: 7,
    defaultDuration: 9,
    left: 'drying_rack_time_2',
    stop: 'drying_rack_cancel_2',
  },
  disinfection: {
    name: 'drying_rack_disinfect',
    cmdId: '7',
    attribute: 8,
    defaultDuration: 10,
    left: 'drying_rack_time_3',
    stop: 'drying_rack_cancel_3',
  },
} satisfies Record<string, Programme>

/**
 * `Object.hasOwn` ignores inherited names, so a code that isn't a key of the table, such as
 * 'light', gives undefined.
 */
const programmeOf = (button: string): Programme | undefined =>
  Object.hasOwn(programmes, button) ? programmes[button as keyof typeof programmes] : undefined

/**
 * Attribute to update optimistically when a button is pressed. Its new value is the same as the
 * value of the command.
 */
const attributeFor = (button: string) => `attrId${programmeOf(button)?.attribute ?? 4}` as const

/**
 * The values are strings, so '0' for down is truthy as well. `press` relies on this to recognise a
 * move.
 */
const moves: Partial<Record<string, string>> = { up: '1', stop: '2', down: '0' }

const buttons: [code: string, name: TextKey][] = [
  ['up', 'drying_rack_up'],
  ['stop', 'drying_rack_stop'],
  ['down', 'drying_rack_down'],
  ['light', 'drying_rack_light'],
  ...Object.entries(programmes).map(([code, { name }]): [string, TextKey] => [code, name]),
]

/**
 * Used when the rack reports no default duration: starting air drying then sends '1,30'.
 */
const DEFAULT_MINUTES = 30

/**
 * Reads '1,25' as running with 25 minutes left and '0,9' as stopped with 0. A missing attribute
 * becomes '', which splits into a single part and so counts as stopped.
 */
function minutesLeft(record: SvcRecord | undefined, { attribute }: Programme) {
  const parts = String(record?.[`attrId${attribute}`] ?? '').split(',')
  const isRunning = parts.length === 2 && parts[0] === '1'
  return { isRunning, minutes: isRunning ? wholeNumber(parts[1]) : 0 }
}

/** Remaining time of a programme as a text; empty once it is over. */
export function timeLeft(record: SvcRecord | undefined, programme: Programme): string {
  const { minutes } = minutesLeft(record, programme)
  // This also covers a programme that reports '1,0': its text is gone, but it still counts as
  // running and its button stops it.
  if (minutes <= 0) return ''
  const time = minutes === 1 ? lan_str('drying_rack_time_4') : withWordUnit(minutes, 'smart_minute')
  return lan_str(programme.left) + time
}

/**
 * Command that a button sends in the current state: a second press stops a programme or switches
 * the light off.
 */
export function rackCommand(button: string, record: SvcRecord | undefined): PanelCommand {
  const programme = programmeOf(button)
  if (programme) {
    const defaultDuration = wholeNumber(
      record?.[`attrId${programme.defaultDuration}`],
      DEFAULT_MINUTES,
    )
    const { isRunning } = minutesLeft(record, programme)
    return { cmdId: programme.cmdId, cmdValue: isRunning ? '0,0' : `1,${defaultDuration}` }
  }
  if (button === 'light') return { cmdId: '4', cmdValue: record?.attrId4 === '1' ? '0' : '1' }
  // The remaining buttons are moves, which share command '1': up sends '1', stop '2' and down '0'.
  return { cmdId: '1', cmdValue: moves[button] }
}

const isAtTop = (record: SvcRecord | undefined) => String(record?.attrId5) === '1'

/**
 * Any position other than '1' or '2', including an unknown one, shows the rack halfway.
 */
function pictureFor(record: SvcRecord | undefined) {
  if (isAtTop(record)) return deviceIcon.icon_dryRack_up
  return String(record?.attrId5) === '2'
    ? deviceIcon.icon_dryRack_down
    : deviceIcon.icon_dryRack_mid
}

/** Panel of a clothes rack on the ceiling that dries and disinfects. */
export function DryingRackView(props: ControlViewProps) {
  const { record, isOnline, send, set } = usePanel(props, { vibrates: true })
  const isRepeatedTap = useDoubleTapGuard()
  const { air, heat, disinfection } = programmes

  // Moves come first and skip the double-tap guard, so a quick second press of stop still goes
  // out. A running programme asks before it stops, wherever the rack is. Disinfection can only be
  // started at the top; elsewhere a hint is shown and nothing is sent.
  async function press(button: string) {
    if (moves[button]) return send(rackCommand(button, record))
    if (isRepeatedTap(button)) return
    const programme = programmeOf(button)
    const title = lan_str('house_hint')
    if (programme && minutesLeft(record, programme).isRunning) {
      if (!(await UI.confirm({ title, bodyText: lan_str(programme.stop) }))) return
    } else if (programme === disinfection && !isAtTop(record)) {
      return UI.alert(title, lan_str('drying_rack_cancel_4'), {
        confirmLabelText: lan_str('house_i_konw'),
      })
    }
    // `record` is the one from the moment of the press. If the programme ends while the question
    // is open, the command is still the '0,0' that the user confirmed.
    const command = rackCommand(button, record)
    // The command value has the same form as the attribute: '1,30' in attrId6 reads as running
    // with 30 minutes left.
    void set({ [attributeFor(button)]: command.cmdValue }, command)
  }

  // The assertion holds because the buttons are the keys of the table itself.
  const working = Object.keys(programmes).filter(
    (button) => minutesLeft(record, programmeOf(button)!).isRunning,
  )
  // The two drying programmes share one line, where heat takes precedence, and disinfection has a
  // line of its own. Several buttons can be lit at once, as the light is independent of the
  // programmes.
  return (
    <PanelFrame record={record}>
      <View style={styles.content}>
        <Image source={pictureFor(record)} style={styles.picture} />
        <View style={styles.times}>
          <Text style={styles.time}>{timeLeft(record, heat) || timeLeft(record, air)}</Text>
          <Text style={styles.time}>{timeLeft(record, disinfection)}</Text>
        </View>
        <OptionButtons
          label={record?.svcName ?? ''}
          options={buttons.map(([code, name]) => [code, lan_str(name)])}
          chosen={record?.attrId4 === '1' ? ['light', ...working] : working}
          disabled={!isOnline}
          perRow={4}
          onPress={(button) => void press(button)}
        />
      </View>
    </PanelFrame>
  )
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: 'center', gap: Space.l, paddingVertical: Space.m },
  picture: { alignSelf: 'center', width: 240, height: 180, resizeMode: 'contain' },
  times: { alignItems: 'center', gap: Space.xs },
  time: { ...Type.body, minHeight: 20, color: Colors.threeFsColor },
})
