/*
 * Draws the tabs that filter a message list by type; the caller holds the chosen flag and learns
 * of a press through `onChoose`.
 */
import { lan_str, type TextKey } from '@/i18n'
import { Segments } from '@/ui'

import { type AlarmFlag } from './messages'

const tabs: { flag: AlarmFlag; label: TextKey }[] = [
  { flag: '0', label: 'message_all' },
  { flag: '2', label: 'message_center_remind' },
  { flag: '1', label: 'message_center_alarm' },
]

interface AlarmTabsProps {
  flag: AlarmFlag
  /** Tabs to show; default: all three. */
  flags?: AlarmFlag[]
  onChoose(flag: AlarmFlag): void
}

export function AlarmTabs({ flag, flags, onChoose }: AlarmTabsProps) {
  const shown = flags ? tabs.filter((tab) => flags.includes(tab.flag)) : tabs
  if (!shown.length) return null
  // Indexes refer to `shown`, not `tabs`: with flags "0" and "1", index 1 means "1", not "2".
  return (
    <Segments
      labels={shown.map(({ label }) => lan_str(label))}
      chosen={shown.findIndex((tab) => tab.flag === flag)}
      onChoose={(index) => onChoose(shown[index]!.flag)}
    />
  )
}
