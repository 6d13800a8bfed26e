import { type ReactNode } from 'react'

import { type SvcRecord } from '@/app/store'
import { lan_str, type TextKey } from '@/i18n'
import { EmptyState, ImageRegistry, Page } from '@/ui'

import { type SettingRow } from './settingRow'
import { SettingCards } from './settingRows'
import { SendContext, toDevice, type Send } from './useChange'

interface SettingPageProps {
  title: TextKey
  rows: SettingRow[]
  /** Nothing of a device that is gone can be set. */
  record: SvcRecord | undefined
  /** False while the record of a known device is still loading. */
  isGone?: boolean
  /** Where the rows send to, when that isn't the device of the record. */
  send?: Send
  children?: ReactNode
}

/** A page of settings, from a table like those of the device's own. */
export const SettingPage = ({
  title,
  rows,
  record,
  isGone = !record,
  send,
  children,
}: SettingPageProps) => (
  <Page title={lan_str(title)}>
    <SendContext value={send ?? toDevice}>
      {record && <SettingCards rows={rows} record={record} />}
      {isGone && (
        <EmptyState
          picture={ImageRegistry.deviceIcon.icon_notDevice}
          text={lan_str('device_no_device')}
        />
      )}
    </SendContext>
    {children}
  </Page>
)
