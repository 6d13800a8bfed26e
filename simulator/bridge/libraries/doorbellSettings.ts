import { type DoorbellOperations } from '../../../src/platform/bridge/types'
import { inRange } from '../../devices/serviceType'
import { type Service } from '../../gateway/device'
import { asRecord, asText } from '../../values'
import { batteryModel, doorbellOf, known, say } from './doorbells'
import { type CallContext, type Library } from './library'

type Table = Record<string, { start: number; range: string }>

const warning: Table = {
  alm_tone: { start: 2, range: '0~7' },
  alm_vol: { start: 3, range: '0~6' },
  linger_alm_time: { start: 10, range: '5|10|15|20' },
}

/**
 * Settings of battery doorbells. They are all changed by the same operation, which gets the names
 * of the settings with their new values.
 */
const ofBattery: Table = {
  ...warning,
  alm_tone: { start: 2, range: '0~4' },
  alarm_enable: { start: 1, range: '0|1' },
  sense_time: { start: 5, range: '3|5|10|15' },
  format: { start: 0, range: '0|1' },
  capture_num: { start: 3, range: '1|3|5' },
  ringtone_vol: { start: 4, range: '0~6' },
}

/** Settings of wired doorbells. Each is changed by an operation of its own. */
const ofMains: Table = {
  ...warning,
  lcd_timeout: { start: 20, range: '10|20|30' },
  ring_tone: { start: 1, range: '0~2' },
  ring_vol: { start: 4, range: '0~6' },
  pir_stat: { start: 1, range: '0|1' },
  ring_led: { start: 1, range: '0|1' },
  alm_dly: { start: 5, range: '3|5|10|15' },
  alm_sens: { start: 1, range: '0|1' },
  alm_mod: { start: 2, range: '0~3' },
}

/** Memory card; sizes in MB. */
const card = { sd_stat: 1, sd_total: 32_000, sd_rem: 24_300 }

const tableOf = (bell: Service) => (known(bell).role === batteryModel ? ofBattery : ofMains)

function settingsOf(bell: Service) {
  const starts = Object.entries(tableOf(bell)).map(([name, { start }]) => [name, start])
  return { ...card, ...Object.fromEntries(starts), ...asRecord(bell.read('settings')) }
}

/**
 * Changes settings of a doorbell. Returns false if the doorbell is offline, doesn't have one of the
 * settings, or doesn't support a value.
 */
function change(bell: Service, changes: Record<string, unknown>): boolean {
  const isPossible = Object.entries(changes).every(([name, value]) => {
    const setting = tableOf(bell)[name]
    return !!setting && inRange(setting.range, value)
  })
  if (!bell.device.online || !isPossible) return false
  bell.set({ settings: { ...asRecord(bell.read('settings')), ...changes } })
  return true
}

const sets =
  (field: string) =>
  ([id, value]: unknown[], context: CallContext) =>
    void change(doorbellOf(id, context), { [field]: Number(value) })

const isAway = { code: 1 }

export const doorbellSettings: Library<DoorbellOperations> = {
  getEquesDeviceInfo: ([id], context) => {
    const bell = doorbellOf(id, context)
    if (!bell.device.online) return
    const about = { rev: bell.device.facts.firmware, bat_lvl: 82 }
    say(context, 'deviceinfo_r700_result', {
      bid: asText(id),
      value: { ...about, camera_width: 1280, camera_height: 720, ...settingsOf(bell) },
    })
  },
  setScreenTimeout: sets('lcd_timeout'),
  setDoorRingTone: sets('ring_tone'),
  setBellVol: sets('ring_vol'),
  equesSetPirEnable: sets('pir_stat'),
  setBellLight: sets('ring_led'),
  setAutoAlarmTime: sets('alm_dly'),
  setAlarmSensitivity: sets('alm_sens'),
  setAlarmMode: sets('alm_mod'),
  setStayWarningTone: sets('alm_tone'),
  setStayWarningToneVol: sets('alm_vol'),
  setStayWarningTime: sets('linger_alm_time'),

  equesGetEquesCE200NPirUrl: ([id, about], context) => {
    const bell = doorbellOf(id, context)
    const { sd_stat, sd_total, sd_rem, ...settings } = settingsOf(bell)
    const ofCard = { sd_stat, sd_total, sd_rem }
    if (about === 'pir') {
      const told = Object.entries({ ...settings, sd_stat }).map(([name, value]) => [
        name,
        asText(value),
      ])
      const data = { code: 0, settings: Object.fromEntries(told) }
      return { type: 'pir', EquesCE200NData: bell.device.online ? data : isAway }
    }
    // The firmware version is known even while the doorbell is offline. The state of its memory
    // card isn't.
    const state = { sw_version: bell.device.facts.firmware, ...(bell.device.online && ofCard) }
    return { type: asText(about), EquesCE200NData: { code: 0, state } }
  },
  equesSetEquesCE200NPir: ([id, changes], context) => {
    const isDone = change(doorbellOf(id, context), asRecord(changes))
    return { EquesCE200NPIRData: isDone ? { code: 0 } : isAway }
  },
}
