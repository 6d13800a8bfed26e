import { useState } from 'react'

import { type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { biometryType } from '@/platform/biometrics'
import { log } from '@/platform/log'
import { Row, RowText, Switch, UI, useQuery, useBusy } from '@/ui'

import { isOnline } from '../../commands'
import { type Lock } from '../../lock/askLock'
import { savedPasscodes } from '../../lock/savedPasscodes'
import { setUpBiometrics } from '../../lock/openLock'

async function readChoice(lock: Lock) {
  const type = await biometryType()
  const entry = type && (await savedPasscodes.get(lock, 'unlock'))
  return { type, isOn: entry?.isOn ?? true }
}

/**
 * Switch for opening the lock by fingerprint or face on this phone; hidden if the phone supports
 * neither.
 */
export function BiometricRow({ record }: { record: SvcRecord }) {
  const { devId, ep } = record
  const { data: { type, isOn: wasOn = true } = {} } = useQuery({ devId, ep }, readChoice)
  const [chosen, choose] = useState<boolean>()
  const isOn = chosen ?? wasOn
  const [isBusy, run] = useBusy()

  if (!type) return null

  /**
   * Switches biometric unlock on or off. Switching it off also deletes the passcode that is saved
   * on the phone.
   */
  async function toggle(on: boolean) {
    try {
      await savedPasscodes.set(record, 'unlock', { isOn: on })
    } catch (error) {
      log.warn(`the choice could not be kept: ${error}`)
      return UI.Toast(lan_str('smart_set_failure'), 3000)
    }
    choose(on)
    if (on) await setUpBiometrics(record, type!)
  }

  const label = lan_str(type === 'FaceID' ? 'smartlock_faceid' : 'smartlock_touchid')
  const isAway = !isOnline(record)
  return (
    <Row style={isAway && { opacity: 0.4 }}>
      <RowText>{label}</RowText>
      <Switch
        label={label}
        value={isOn}
        disabled={isAway || isBusy}
        onValueChange={(on) => void run(() => toggle(on))}
      />
    </Row>
  )
}
