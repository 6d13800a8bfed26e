/*
 * Waits up to 15 seconds for a device of type HUE to join and then replaces the request to press
 * the button with a success text.
 */
import { useState } from 'react'

import { type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { ImageRegistry } from '@/ui'

import { SecondsLeft } from '../../secondsLeft'
import { InstructionPage } from '../../instructionPage'
import { useDeviceJoined } from '../useDeviceJoined'

const LIMIT = 15_000

/** Waits until the user has pressed the button on the bridge. */
export function BridgeButtonView({ route }: ScreenProps<'Device_Add_HUE_3'>) {
  const { name } = route.params
  // The end time is computed once, on the first render. Computed anew in each render, it would
  // keep moving ahead of the countdown.
  const [endsAt] = useState(() => Date.now() + LIMIT)
  const { hasJoined, secondsLeft } = useDeviceJoined({ devType: 'HUE', name, endsAt })
  return (
    <InstructionPage
      title={lan_str('device_add')}
      picture={ImageRegistry.deviceIcon.icon_hue_sn_1}
      steps={[lan_str(hasJoined ? 'device_add_success' : 'device_hue_press_button')]}
      badge={!hasJoined && <SecondsLeft>{secondsLeft}</SecondsLeft>}
    />
  )
}
