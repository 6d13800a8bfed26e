import { useEffect, useState } from 'react'

import { type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { biometryType, type BiometryType } from '@/platform/biometrics'
import { log } from '@/platform/log'
import { Row, RowText, Switch, UI, useIsOpen } from '@/ui'

import { isOnline } from '../../commands'
import { keptPasscodes } from '../../lock/keptPasscodes'
import { setUpBiometrics } from '../../lock/openLock'

/** Whether this phone opens the lock for a finger or a face; phones that know neither lack the row. */
export function BiometricRow({ record }: { record: SvcRecord }) {
  const { devId, ep } = record
  const [type, setType] = useState<BiometryType>()
  const [isOn, setOn] = useState(true)
  const isOpen = useIsOpen()

  useEffect(() => {
    const read = async () => {
      const offered = await biometryType()
      const entry = offered && (await keptPasscodes.get({ devId, ep }, 'unlock'))
      if (!isOpen()) return
      setType(offered)
      setOn(entry?.isOn ?? true)
    }
    read().catch((error) => log.warn(`no biometrics for the lock: ${error}`))
  }, [devId, ep, isOpen])

  if (!type) return null

  /** Switched off, the phone also forgets the passcode. */
  async function turn(on: boolean) {
    try {
      await keptPasscodes.set(record, 'unlock', { isOn: on })
    } catch (error) {
      log.warn(`the choice could not be kept: ${error}`)
      return UI.Toast(lan_str('smart_set_failure'), 3000)
    }
    if (isOpen()) setOn(on)
    if (on) await setUpBiometrics(record, type!)
  }

  const label = lan_str(type === 'FaceID' ? 'smartlock_faceid' : 'smartlock_touchid')
  const isAway = !isOnline(record)
  return (
    <Row style={isAway && { opacity: 0.4 }}>
      <RowText>{label}</RowText>
      <Switch label={label} value={isOn} disabled={isAway} onValueChange={(on) => void turn(on)} />
    </Row>
  )
}
