import { useRef, type ReactNode } from 'react'

import { useAppSelector, type SvcRecord } from '@/app/store'
import { hostsOtherServices } from '@/app/store/svcType'
import { lan_str } from '@/i18n'
import { Section } from '@/ui'

import { isInSetup } from '../../planned/planned'
import { PlannedName } from '../../planned/plannedName'
import { ChoiceMenu, type ChoiceMenuControl } from '../choiceMenu'
import { LinkRow } from '../../linkRow'

import { NameRow } from './nameRow'
import { changePurpose, purposeName, usePurposes } from './purposes'
import { RoomRow } from './roomRow'

function PurposeRow({ record }: { record: SvcRecord }) {
  const menu = useRef<ChoiceMenuControl>(null)
  const purposes = usePurposes(record)
  const name = purposeName(record.svcId)
  // Hide the row if there is no other purpose to select. While the purposes are loading, show it:
  // most services have several purposes, and this avoids a layout shift.
  if (purposes ? purposes.length < 2 : !name) return null
  return (
    <>
      <LinkRow
        label={lan_str('device_details_use')}
        value={name}
        onPress={(event) => purposes && menu.current?.openUnder(event)}
      />
      <ChoiceMenu
        ref={menu}
        title={lan_str('device_details_use')}
        choices={(purposes ?? []).map((code) => ({ code, name: purposeName(code) }))}
        current={record.svcId}
        onChoose={(code) => void changePurpose(record, code)}
      />
    </>
  )
}

interface SvcDetailViewProps {
  record: SvcRecord
  /** Replaces the room row. */
  room?: ReactNode
}

/** Section with the room, purpose, icon and name of a service. */
export function SvcDetailView({ record, room }: SvcDetailViewProps) {
  const inSetup = useAppSelector(isInSetup)
  const Name = inSetup ? PlannedName : NameRow
  if (hostsOtherServices(record.svcId)) return null
  return (
    <Section key={`${record.devId}_${record.ep}`}>
      {room || <RoomRow record={record} />}
      <PurposeRow record={record} />
      <Name record={record} />
    </Section>
  )
}
