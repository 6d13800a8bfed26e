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
  /** Without other messages there is nothing to choose. */
  hasOnlyReminders?: boolean
  onChoose(flag: AlarmFlag): void
}

export function AlarmTabs({ flag, hasOnlyReminders, onChoose }: AlarmTabsProps) {
  const shown = hasOnlyReminders ? tabs.filter((tab) => tab.flag === '2') : tabs
  return (
    <Segments
      labels={shown.map(({ label }) => lan_str(label))}
      chosen={shown.findIndex((tab) => tab.flag === flag)}
      onChoose={(place) => onChoose(shown[place]!.flag)}
    />
  )
}
