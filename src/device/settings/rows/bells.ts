/*
 * Provides the doorbell's row for silent hours, which shows the stored window and hands it to the
 * page that edits it.
 */
import { type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'

import { endpoint, leadsTo, type SettingRow } from '../settingRow'

const NEVER = '0000-0000'

const windowOf = (record: SvcRecord, attribute: number) => {
  const value = String(record[`attrId${attribute}`])
  // Any other format, such as a missing attribute read as "undefined", counts as no silent window.
  return /^\d{4}-\d{4}$/.test(value) ? value : NEVER
}

/** Row for the hours in which the doorbell stays silent, stored as "2200-0700". */
export const quietHours = (attribute: number) =>
  leadsTo(
    'device_lock_doorbell_2',
    'DoorbellNotDisturb',
    (record) => ({ ...endpoint(record), doorNotDisturbTime: windowOf(record, attribute) }),
    {
      value(record) {
        const hours = windowOf(record, attribute)
        // Inserts a colon into both times: "2200-0700" becomes "22:00-07:00".
        return hours === NEVER ? lan_str('smart_closed_2') : hours.replace(/(\d\d)(\d\d)/g, '$1:$2')
      },
    },
  )

export const doorbell: SettingRow[] = [quietHours(1)]
