/*
 * Runs the settings rows of many device types against a simulated home and checks each listed
 * change twice, first refused and then accepted. The `devices` table holds the data; one
 * parameterized test renders a device and works through its changes in order. Pickers and
 * confirmations are mocked to answer at once, so a press leads straight to a command. Commands are
 * caught at the native bridge, and the rows are read back through their accessibility properties.
 * The variables `home`, `devId` and `mockChosen` are shared, and must be set before the rows are
 * rendered or pressed.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { homeWith, type OneDevice } from '../../../jest/homeWith'
import { store, useService } from '@/app/store'
import { lan_str, type TextKey } from '@/i18n'
import { TovikSDKManager } from '@/platform/bridge'
import { UI } from '@/ui'

import { SettingRows } from './settingRows'

/** Value that the mocked pickers select at once. Confirmations are always accepted. */
let mockChosen: unknown
interface MockQuestion {
  rows: unknown[]
  onConfirm(row: unknown, index?: number): void
}
// Jest hoists this call above the imports and lets its factory use outer variables only if their
// names begin with `mock`, so `mockChosen` must keep that prefix. It is read when a picker is
// asked, which lets the test change it between presses.
jest.mock('./sheets', () => ({
  SheetProvider: ({ children }: { children: unknown }) => children,
  useSheets: () => ({
    ask: async () => true,
    // `indexOf` compares by identity, so the chosen value must be a primitive that occurs in
    // `rows`; otherwise the index is -1. Ranges such as [30, 300] go through `span`, which passes
    // no index.
    wheel: ({ rows, onConfirm }: MockQuestion) => onConfirm(mockChosen, rows.indexOf(mockChosen)),
    span: ({ onConfirm }: MockQuestion) => onConfirm(mockChosen),
  }),
}))

/**
 * Change of one row: its label, the value to select (undefined for switches and commands), the
 * expected command, and what the row shows afterwards: the position of a switch, else the value.
 */
type Change = [
  label: TextKey,
  chosen: unknown,
  cmdId: string,
  cmdValue: unknown,
  then: boolean | string | undefined,
]

interface Device extends OneDevice {
  changes: Change[]
}

/**
 * Means "nothing" in the table: as the second item, that there is no value to pick; as the last,
 * that the row shows no value afterwards.
 */
const now = undefined
const clearEnergy: Change = ['device_power_reset', now, '4', '', now]
const camera = (state: string) => ({ type: 'KX63', channelId: '0', state })

/**
 * Changes of one device share one rendering, so each starts from the state that the previous one
 * left. In type '5', for example, the low protection is first set to 'Close', and the next change
 * must find 'Close' as the old value before it selects '7℃'.
 */
const devices: Device[] = [
  { svcId: '1', changes: [clearEnergy, ['switch_backlight', now, '7', '0', false]] },
  {
    svcId: '3',
    changes: [['device_child_lock', now, '13', '1', true]],
  },
  {
    svcId: '5',
    changes: [
      ['device_floorheat_set_temperature', 30, '5', '30', '30℃'],
      ['device_floorheat_protection_c', 'Close', '10', '', 'Close'],
      ['device_floorheat_protection_c', '7℃', '7', '7', '7℃'],
      ['device_floorheat_system', 'Electric heating', '4', '2', 'Electric heating'],
      ['device_floorheat_protection_h', 20, '6', '20', '20℃'],
      ['device_child_lock', now, '11', '1', true],
      ['device_floorheat_restore_factory', now, '8', '1', now],
    ],
  },
  { svcId: '9', changes: [clearEnergy] },
  {
    svcId: '12',
    changes: [
      ['device_curtain_direction_change', now, '9', '1', true],
      ['device_curtain_manual_start', now, '10', '1', false],
    ],
  },
  { svcId: '19', changes: [['device_dx_lux_change', 100, '1', '100', '100 LUX']] },
  { svcId: '22', changes: [['device_curtain_direction_change', now, '7', '1', true]] },
  {
    svcId: '33',
    ep: 3,
    changes: [['device_lock_doorbell', now, '7', { pir: '1', doorbell: '0' }, false]],
  },
  {
    svcId: '45',
    changes: [
      ['ai_camera_hide_the_lens', now, '4', camera('1'), true],
      ['ai_camera_image_inversion', now, '3', camera('1'), true],
      ['outdoor_camera_audio_capture', now, '15', camera('0'), false],
      ['device_curtain_24hour', now, '12', camera('1'), true],
    ],
  },
  { svcId: '46', changes: [clearEnergy] },
  {
    svcId: '54',
    changes: [
      ['device_initial_action_1', now, '3', { channel: 1, status: 1 }, true],
      ['device_initial_action_2', now, '3', { channel: 2, status: 1 }, true],
    ],
  },
  { svcId: '58', changes: [['device_translator_add_node', now, '1', '', now]] },
  { svcId: '59', changes: [['device_translator_normal_status', now, '1', '1', true]] },
  { svcId: '62', changes: [['doorbell_gateway_tell_time', now, '1', '01070000', false]] },
  {
    svcId: '72',
    devType: 'Dx',
    changes: [
      ['outdoor_camera_light2_set', now, '1', '1', true],
      ['device_dx_range', 'Off', '2', '0', '0%'],
      ['device_dx_time', '1 min', '3', '60', '1 min'],
    ],
  },
  {
    svcId: '72',
    devType: 'Fg',
    changes: [
      ['device_presence_sport_range', [30, 300], '4', '30,300', '30~300cm'],
      ['device_presence_sport_sensitivity', 8, '5', '8', '8'],
      ['device_presence_exist_range', [30, 300], '6', '30,300', '30~300cm'],
      ['device_presence_exist_sensitivity', 8, '7', '8', '8'],
      ['device_presence_exist_time', '8 min', '8', '960', '8 min'],
    ],
  },
  {
    svcId: '75',
    changes: [
      ['device_82_set_sound', now, '8', '0', false],
      ['device_82_set_shock', now, '9', '1', true],
      ['device_floorheat_restore_factory', now, '12', '', now],
    ],
  },
  {
    svcId: '76',
    values: { 3: '4' },
    changes: [
      ['device_82_mode_set', 'Air conditioner only', '8', '1', 'Air conditioner only'],
      ['device_floorheat_protection_c', '7℃', '12', '7', '7℃'],
      ['device_floorheat_set_temperature', 30, '5', '30', '30℃'],
      ['device_db_calibration', -1.5, '7', '1.5', '-1.5℃'],
      ['device_db_out_status', 'Close', '10', '0', 'Close'],
      ['device_db_out_mode', 'Cool', '11', '1', 'Cool'],
      ['device_db_master_slave', 'Subordinate unit', '9', '0', 'Subordinate unit'],
      ['device_floorheat_restore_factory', now, '15', '', now],
    ],
  },
  {
    svcId: '79',
    values: { 4: '0', 5: '0' },
    changes: [
      ['curtain_limit_clear', now, '7', '', now],
      ['curtain_mode_set', 'Inching', '9', '0', 'Inching'],
      ['device_ed_grade', 9, '8', '9', '9'],
      ['device_curtain_direction_change', now, '12', '1', true],
    ],
  },
  {
    svcId: '82',
    changes: [
      ['drying_rack_time_5', 45, '9', '45', '45 min'],
      ['drying_rack_time_6', 20, '10', '20', '20 min'],
    ],
  },
  { svcId: '83', changes: [['music_b8_msp', now, '5', '0', false]] },
  { svcId: '85', changes: [['device_mode_cwChange', now, '17', '1', true]] },
]

let home: ReturnType<typeof homeWith>
let devId: string
/**
 * The spy alone would call through to the real method, so the test sets an implementation before
 * each press.
 */
const sent = jest.spyOn(TovikSDKManager, 'dev_svcCmdsRequest')
const toast = jest.spyOn(UI, 'Toast').mockImplementation(() => undefined)

/**
 * Takes the record from the store by `devId` and `ep`, so that an update there reaches the rows as
 * new props.
 */
function Settings({ ep }: { ep: number }) {
  const record = useService(devId, ep)
  return record ? <SettingRows record={record} /> : null
}

/**
 * `devId` must be set before rendering, because `Settings` reads it during its first render.
 */
function start(device: Device) {
  home = homeWith(device)
  devId = home.devId
  render(
    <Provider store={store}>
      <Settings ep={device.ep ?? 1} />
    </Provider>,
  )
}

/**
 * A switch is found by its label alone. The name of another row may continue with a comma and its
 * value, so the pattern accepts a comma or the end after the label, but not a longer label with
 * the same beginning.
 */
const rowOf = (label: string, isSwitch: boolean) =>
  isSwitch
    ? screen.getByRole('switch', { name: label })
    : screen.getByRole('button', { name: new RegExp(`^${label}(,|$)`) })

/**
 * The value is the part after the first comma and space: a name ending in ", 30℃" gives '30℃'. A
 * row without a value gives undefined, which matches `now` in the table.
 */
const stateOf = (label: string, isSwitch: boolean) => {
  const { props } = rowOf(label, isSwitch)
  return isSwitch
    ? !!props.accessibilityState.checked
    : String(props.accessibilityLabel).split(', ')[1]
}

/**
 * Advancing the fake clock by 400 ms inside `act` lets promises, timers and the resulting renders
 * finish before the row is read again.
 */
async function press(label: string, isSwitch: boolean) {
  await act(async () => {
    fireEvent.press(rowOf(label, isSwitch))
    await jest.advanceTimersByTimeAsync(400)
  })
}

beforeEach(() => void jest.useFakeTimers())
afterEach(() => {
  home.close()
  jest.useRealTimers()
})

// The title includes `devType` because the type '72' occurs twice, as 'Dx' and as 'Fg'.
test.each(devices.map((device) => [`${device.svcId} ${device.devType ?? ''}`, device] as const))(
  'type %s: a rejected change shows a toast and the old value, an accepted one the new value',
  async (_, device) => {
    start(device)
    for (const [key, chosen, cmdId, cmdValue, then] of device.changes) {
      const label = lan_str(key)
      const isSwitch = typeof then === 'boolean'
      mockChosen = chosen
      const before = stateOf(label, isSwitch)

      // Refuses just the next call, by echoing the command with a negative status. Calls after it
      // fall back to the lasting implementation.
      sent.mockImplementationOnce(async (id, [cmd]) => ({
        devId: id,
        info: [{ ...cmd!, status: -10001 }],
      }))
      toast.mockClear()
      await press(label, isSwitch)
      // The label is part of the compared object so that a failure names the row concerned.
      expect({ label, told: toast.mock.calls.length, is: stateOf(label, isSwitch) }).toEqual({
        label,
        told: 1,
        is: before,
      })

      // From here on the simulated home answers. For the child lock of type '3', the refused press
      // leaves the switch off; this one sends command '13' with '1' and turns it on.
      sent.mockImplementation(async (id, cmds) => home.command(id, cmds))
      await press(label, isSwitch)
      expect(sent).toHaveBeenLastCalledWith(devId, [
        { endpoint: device.ep ?? 1, svcId: device.svcId, cmdId, cmdValue },
      ])
      // The toast count isn't cleared between the two presses, so a total of 1 proves that the
      // accepted change showed none.
      expect({ label, told: toast.mock.calls.length, is: stateOf(label, isSwitch) }).toEqual({
        label,
        told: 1,
        is: then,
      })
      // Rejects a table entry whose target equals the starting state, since it would pass without
      // any change.
      if (then !== undefined) expect(then).not.toBe(before)
    }
  },
)
