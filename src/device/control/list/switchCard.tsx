import { type ReactNode } from 'react'

import { type SvcRecord } from '@/app/store'
import { isCurtain, SvcType } from '@/app/store/svcType'
import { useDoubleTapGuard } from '@/ui'

import { isOnline } from '../../commands'
import { openByPasscode } from '../../lock/openLock'
import { useDeviceCommand } from '../../useDeviceCommand'

import { ServiceCard } from './serviceCard'
import { getStateDes } from './serviceState'
import { tapCommand } from './tapCommand'
import { useCurtainTap } from './useCurtainTap'

interface SwitchCardProps {
  record: SvcRecord
  children?: ReactNode
}

/**
 * Card of a device. A tap switches the device on or off, moves or stops a curtain, or asks for the
 * passcode of a lock.
 */
export function SwitchCard({ record, children }: SwitchCardProps) {
  const { busy, send } = useDeviceCommand(record.devId, record.ep, getStateDes)
  const curtain = useCurtainTap(record)
  const command = tapCommand(record)
  const isRepeatedTap = useDoubleTapGuard()

  function tapOf({ svcId }: SvcRecord) {
    if (isCurtain(svcId)) return curtain.tap
    if (svcId === SvcType.svcSmartLock) {
      return () => isOnline(record) && void openByPasscode(record)
    }
    return command && (() => void (isRepeatedTap() || send(command)))
  }

  return (
    <ServiceCard record={record} busy={busy} movement={curtain.text} onPress={tapOf(record)}>
      {children}
    </ServiceCard>
  )
}
