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
  /** Undefined if the device was deleted, or while it is loading. */
  record: SvcRecord | undefined
  /**
   * Whether to show that the device was deleted; defaults to true without a record. Pass false
   * while the record is still loading.
   */
  isGone?: boolean
  /** Sends the commands of the rows; by default, to the device of the record. */
  send?: Send
  children?: ReactNode
}

/** Page of settings, built from the same kind of rows as the settings in the control sheet. */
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
