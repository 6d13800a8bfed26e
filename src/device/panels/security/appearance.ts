import { type SvcRecord } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { isFilled } from '@/app/store/values'
import { type TextKey } from '@/i18n'

/** How a panel shows the state of a security sensor: picture, text and hint. */
export interface Appearance {
  /** Suffix of the picture's file name. */
  picture: string
  text?: TextKey
  status: 'calm' | 'alarm' | 'offline'
  hint?: TextKey
}

/** Texts of sensors that are always armed. */
const watching: Partial<Record<string, { calm: TextKey; alarm: TextKey; hint?: TextKey }>> = {
  [SvcType.svcWaterLeakDetector]: {
    calm: 'device_security_ing',
    alarm: 'device_leaky',
    hint: 'device_alarm_cancel',
  },
  [SvcType.svcGasDetector]: { calm: 'device_security_ing', alarm: 'device_combustible_gas_leak' },
  [SvcType.svcSmokeDetector]: { calm: 'device_security_ing', alarm: 'device_smoke' },
  [SvcType.svcEmergencyBtn]: {
    calm: 'device_button_normal',
    alarm: 'device_emergency_button_alarm',
    hint: 'device_alarm_cancel',
  },
  [SvcType.svcDoorbellBtn]: {
    calm: 'device_button_normal',
    alarm: 'device_doorbell_button_one',
    hint: 'device_doorbell_button_hint',
  },
}

export const canBeArmed = ({ svcId }: SvcRecord) => !watching[svcId]

/** Whether the sensor is armed. A sensor that doesn't report this counts as armed. */
export const isArmed = ({ attrId2 }: SvcRecord) => String(attrId2) !== '0'

/** Whether the sensor reports nothing unusual: no motion, a closed door or no leak. */
const isCalm = (value: unknown) => !isFilled(value) || String(value) === '0'

export function sensorAppearance(record: SvcRecord): Appearance {
  const { svcId, state, attrId1 } = record
  if (state === '0') return { picture: 'offline', text: 'smartlock_offline', status: 'offline' }
  const calm = isCalm(attrId1)
  const always = watching[svcId]
  if (always) {
    const status = calm ? 'calm' : 'alarm'
    return { picture: calm ? 'normal' : 'alarm', text: always[status], status, hint: always.hint }
  }

  const isDoor = svcId === SvcType.svcDoorWindowDetector
  const doorText = calm ? 'device_closed_2' : 'home_opened_2'
  if (isArmed(record)) {
    const text = calm ? 'device_button_normal' : 'device_button_alarms'
    return {
      picture: calm ? 'normal' : 'alarm',
      text: isDoor ? doorText : text,
      status: calm ? 'calm' : 'alarm',
    }
  }
  return {
    picture: isDoor && calm ? 'normal' : 'warning',
    text: isDoor ? doorText : 'device_translator_disarm_hint',
    status: 'calm',
  }
}

/** Appearance of an input to which any sensor can be wired. */
export function inputAppearance({ state, attrId1, attrId2, attrId3 }: SvcRecord): Appearance {
  if (state === '0') return { picture: 'disarmed', text: 'smartlock_offline', status: 'offline' }
  const position = String(attrId1) === '1' ? 'open' : 'close'
  if (String(attrId3) !== '1') return { picture: `${position}_normal`, status: 'calm' }
  return String(attrId2) === '1'
    ? { picture: `${position}_alarm`, text: 'device_button_alarms', status: 'alarm' }
    : { picture: `${position}_normal`, text: 'device_button_normal', status: 'calm' }
}
