/*
 * Compares the JSON text tables with the English one, so that a translation can't lack a key, a
 * placeholder or a needed difference between two texts. The tables are read while the module
 * loads, because `describe.each` needs them before any test runs. Each check collects the
 * offending keys or words and expects none, so a failure names what to correct.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

const folder = join(__dirname, 'tables')
const texts = (name: string): Record<string, string> =>
  JSON.parse(readFileSync(join(folder, name), 'utf8'))

const en = texts('en.json')
const keys = Object.keys(en)
/**
 * Takes whatever the folder contains, so a new language is checked without being listed here. The
 * file name without ".json" is the language code.
 */
const tables = readdirSync(folder).map((name) => [name.replace('.json', ''), texts(name)] as const)

/**
 * Text key → placeholders of the Chinese text, where they differ from the English ones. Callers
 * pass the values for both.
 */
const otherValuesInChinese: Record<string, string> = {
  message_020102: 'name roomName roomName serviceName user',
  message_020162: 'name roomName roomName serviceName user',
  message_020022_inside: 'operaterRoomName operator',
  message_020082_inside: 'operaterRoomName operator',
  message_020142_inside: 'operaterRoomName operator',
  message_020042_inside: 'operaterRoomName operator serviceName',
  message_020102_inside: 'name operaterRoomName operator',
  message_020162_inside: 'operaterRoomName operator serviceName',
}

/**
 * Keys whose Chinese text has line breaks. A listed text that loses its breaks fails the test too,
 * as the lists must be equal.
 */
const linesInChinese = [
  'room_manage_add_hint',
  'data_backup_recover_2',
  'device_mivo_experience_welcome_tip',
  'device_yk_tv_tips',
]

/**
 * Groups of texts. Within a group, no two texts may be the same, as screens compare a displayed
 * text with the others of its group.
 */
const compared = [
  [
    ...['home_light', 'home_curtain', 'device_details_ac', 'scene_music', 'home_doorlock'],
    ...['home_magnet_tv', 'home_magnet_centilation', 'device_lock_camera', 'device_socket'],
    ...['device_security', 'device_floorheat_home_name', 'home_magnet_exhaust', 'home_magnet_fan'],
    ...['home_magnet_water_pump', 'home_magnet_water_heater', 'home_magnet_kettle'],
    ...['device_manipulator', 'device_air_switch', 'device_air_purifier', 'device_sweeping_home'],
    ...['device_mini_device_name', 'device_add_translator', 'device_range_hood'],
    ...['zuzezi_ambient_light', 'device_name_hint'],
  ],
  ['device_translator_none', 'device_translator_odd', 'device_translator_even'],
  [1, 4, 5, 6, 7, 8, 9, 10].map((room) => `verireri_room_${room}`),
]

/** Sorted names of the placeholders in a text, in both syntaxes: `%{name}` and `{{name}}`. */
const valuesOf = (text: string) =>
  [...text.matchAll(/%\{(\w+)\}|\{\{(\w+)\}\}/g)].map(([, a, b]) => a ?? b).sort()

// Guards against a table that is missing from the folder, which the checks below would not notice.
test('there are ten tables', () => expect(tables).toHaveLength(10))

describe.each(tables)('the table %s', (language, table) => {
  // Keys whose text breaks a rule. A missing text counts as empty.
  const wrong = (isWrong: (text: string, key: string) => boolean) =>
    keys.filter((key) => isWrong(table[key] ?? '', key))

  test('has a text for each key of the English one, in its order', () => {
    expect(Object.keys(table)).toEqual(keys)
    expect(wrong((text) => !text.trim())).toEqual([])
  })

  test('has the placeholders that the app fills, in one syntax', () => {
    // Names are compared as one sorted string, so their order in the sentence is free, but a name
    // used twice must occur twice. The exceptions for Chinese therefore have to be written in
    // sorted order.
    const expected = (key: string) =>
      (language === 'zh' && otherValuesInChinese[key]) || valuesOf(en[key]!).join(' ')
    expect(wrong((text, key) => valuesOf(text).join(' ') !== expected(key))).toEqual([])

    // Removes the placeholders in the syntax of this language; a brace that remains belongs to the
    // other syntax or to a broken placeholder. In Arabic, "%{name}" is left as it is and fails.
    const form = ['ar', 'he'].includes(language) ? /\{\{\w+\}\}/g : /%\{\w+\}/g
    expect(wrong((text) => /[{}]/.test(text.replace(form, '')))).toEqual([])
  })

  test('breaks lines only where the app has room for them', () => {
    expect(wrong((text) => /[\r\n]/.test(text)).sort()).toEqual(
      language === 'zh' ? linesInChinese.sort() : [],
    )
  })

  // Each group is spread into arguments, so the title shows its first key.
  test.each(compared)('has different texts for %s and the others of its group', (...group) => {
    const words = group.map((key) => table[key])
    // Keeps a word that already occurred earlier in the group: A, B, A gives A.
    expect(words.filter((word, index) => words.indexOf(word) !== index)).toEqual([])
  })
})
