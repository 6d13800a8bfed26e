import { type SvcRecord } from '@/app/store'
import { type More, type SwitchRow } from '@/device/settings/settingRow'
import { type TextKey } from '@/i18n'

import { isSetOn, settingChannelOf } from '../live/settings'

/** Fields that most camera commands contain besides the setting itself. */
export const aboutCamera = (record: SvcRecord) => ({
  type: record.devType,
  channelId: settingChannelOf(record),
})

export const onChannel = (record: SvcRecord) => ({ channelId: settingChannelOf(record) })

interface CameraSwitch extends More<SwitchRow> {
  /** Id of the command that changes the setting. Defaults to the number of the attribute. */
  cmdId?: string
  commonFields?(record: SvcRecord): object
}

export const cameraSwitch = (
  label: TextKey,
  attribute: number,
  { cmdId = String(attribute), commonFields = aboutCamera, ...more }: CameraSwitch = {},
): SwitchRow => ({
  kind: 'switch',
  label,
  value: (record) => isSetOn(record[`attrId${attribute}`]),
  command: (on, record) => ({
    cmdId,
    cmdValue: { ...commonFields(record), state: on ? '1' : '0' },
  }),
  ...more,
})
