/*
 * Checks the setting rows as plain functions of a record: which rows appear, what text they show
 * and which command a chosen value becomes. Each case builds a record with `device`; `shown` then
 * turns the `rowTable` entry of its service into one list of rows, from which labels, texts or
 * commands are read. Nothing is rendered or sent.
 */
import { type SvcRecord } from '@/app/store'

import { rowTable } from './rowTable'
import { type PlainRow, type SettingRow } from './settingRow'
import { cardsOf, textOf } from './settingRows'

const device = (svcId: keyof typeof rowTable, more: Partial<SvcRecord> = {}): SvcRecord => ({
  devId: 'a',
  ep: 1,
  svcId,
  state: '1',
  devType: '',
  ...more,
})

/**
 * Cards are flattened, so the expected lists below give the rows in order, without regard to the
 * card they are on.
 */
const shown = (record: SvcRecord, isAdministrator = true) =>
  cardsOf(rowTable[record.svcId]!(), record, isAdministrator).flat()

const thermostat = device('76', {
  cmds: ['5', '6', '9', '10', '12'],
  attrId3: '4',
  attrId5: '24',
  attrId6: '-1.5',
  attrId8: '1',
  attrId9: '1',
  attrId11: '0',
  attrId11Range: '0|1',
  attrId12: '5',
  attrId12Range: '3~10',
})

test('a device has only the rows that it supports, and administrators see more than members', () => {
  // Without a second argument, undefined is passed on, and the default of `shown` applies: an
  // administrator.
  const labels = (record: SvcRecord, isAdministrator?: boolean) =>
    shown(record, isAdministrator).map(({ label }) => label)
  expect(labels(thermostat, false)).toEqual([
    'device_floorheat_protection_c',
    'device_floorheat_set_temperature',
    'device_db_calibration',
    'device_db_out_status',
  ])
  // The administrator gets the master/slave row in addition, while the changed attributes remove
  // the rows for protection and output status.
  expect(labels({ ...thermostat, attrId3: '1', attrId8: '0' })).toEqual([
    'device_floorheat_set_temperature',
    'device_db_calibration',
    'device_db_master_slave',
  ])
  expect(labels(device('72', { devType: 'Other' }))).toEqual([])
  expect(labels(device('1', { attrId5Range: '', attrId6: '2' }))).toEqual(['device_statistics'])
})

test.each<[SvcRecord, string[]]>([
  [thermostat, ['Close', '24℃', '-1.5℃', 'Master unit', 'Open']],
  [device('82', { cmds: ['9', '10'], attrId9: '', attrId10: '12' }), ['30 min', '12 min']],
  [device('5', { cmds: ['5'], attrId9: '7', attrId11: '1' }), ['--℃', '7℃']],
  [device('72', { devType: 'Dx', attrId2: '0', attrId3: '90' }), ['', '0%', '1.5 min']],
  [
    device('72', { devType: 'Fg', attrId6: '30,500', attrId8: ',400', attrId10: '60' }),
    ['30~500cm', '0', 'Not set', '0', '30 Second'],
  ],
])('the rows of %o show their values', (record, texts) => {
  expect(shown(record).map((row) => textOf(row as PlainRow, record))).toEqual(texts)
})

/** Command that a row sends for a selected value: a code, a number or a pair of numbers. */
function commandFor(record: SvcRecord, label: string, chosen: unknown) {
  // The cast is unchecked, so the label has to belong to a choice row. With an unknown label,
  // `row` is undefined and the next call throws, which fails the test.
  const row = shown(record).find((one) => one.label === label) as Extract<
    SettingRow,
    { kind: 'choice' }
  >
  // A row may return no command, as in the case where attrId8 is already '0' and '0' is chosen.
  // The result is then undefined.
  const { cmdId, cmdValue } = row.command(chosen as string, record) ?? {}
  return cmdId && `${cmdId}: ${cmdValue}`
}

test.each<[SvcRecord, string, unknown, string | undefined]>([
  [thermostat, 'device_db_calibration', -1.5, '7: 1.5'],
  [thermostat, 'device_db_calibration', 0, '6: 0'],
  [thermostat, 'device_floorheat_protection_c', 'off', '13: 5'],
  [thermostat, 'device_floorheat_protection_c', '7', '12: 7'],
  [thermostat, 'device_db_master_slave', '0', '9: 0'],
  [{ ...thermostat, attrId8: '0' }, 'device_db_master_slave', '0', undefined],
  [device('72', { devType: 'Fg' }), 'device_presence_sport_range', [30, 300], '4: 30,300'],
  [device('72', { devType: 'Fg' }), 'device_presence_exist_time', '480', '8: 960'],
])('for %o, setting %s to %p sends %s', (record, label, chosen, expected) => {
  // For the calibration, the sign selects the command: -1.5 goes out as '7: 1.5', without its
  // sign, but 0 as '6: 0'.
  expect(commandFor(record, label, chosen)).toBe(expected)
})
