/*
 * Starts pairing when the page opens and waits for a device of the given type to join. The step's
 * timeout and the state from usePairing give the end time for useDeviceJoined, which returns the
 * seconds left and whether the device has joined. Joining takes precedence over an error in what
 * is shown.
 */
import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { pictureOf } from '@/device'
import { lan_str } from '@/i18n'
import { Button, Colors, Text, Type } from '@/ui'

import { SecondsLeft } from '../secondsLeft'
import { InstructionPage } from '../instructionPage'

import { useDeviceJoined } from './useDeviceJoined'
import { startPairing, usePairing } from './pairing'
import { linesOf, stepOf } from './steps'

/** Second guide page: waits until the device has joined. */
export function SecondGuideView({ route, navigation }: ScreenProps<'Device_Add_Guide2'>) {
  const { deviceName: name, devType, processes } = route.params
  const step = stepOf(processes, '2')
  // A missing timeout turns into NaN and then 0, so it means no countdown, just like a timeout of
  // 0.
  const limit = Math.trunc(Number(step?.timeout)) || 0
  const { errorText, isStarting, resumedAt } = usePairing()
  const [began] = useState(Date.now)
  // Pairing that resumes later gets the full time again: opened at 1,000,000 ms and resumed at
  // 1,030,000, a limit of 60 ends at 1,090,000. An error stops the countdown.
  const endsAt = limit && !errorText ? Math.max(began, resumedAt) + limit * 1000 : 0
  const { hasJoined, secondsLeft } = useDeviceJoined({ devType, name, endsAt })
  useEffect(() => void startPairing(), [])

  // The raw timeout is checked, since limit is 0 for a missing value too, and that case goes back
  // one page.
  const leave = () =>
    step?.timeout !== undefined && Number(step.timeout) === 0
      ? NavigationService.navigate('Device_Main')
      : navigation.goBack()

  return (
    <InstructionPage
      title={name}
      picture={pictureOf((step ?? stepOf(processes, '1'))?.image)}
      steps={hasJoined ? [lan_str('device_add_success')] : linesOf(step)}
      text={hasJoined || errorText || limit ? undefined : `${lan_str('device_scanning')}...`}
      badge={!hasJoined && secondsLeft > 0 && <SecondsLeft>{secondsLeft}</SecondsLeft>}
      foot={
        <>
          {!!errorText && !hasJoined && (
            <Button
              label={lan_str('device_star_Screening')}
              busy={isStarting}
              onPress={() => void startPairing()}
            />
          )}
          <Button
            outlined={!!errorText && !hasJoined}
            label={step?.buttonDesc || lan_str('device_return')}
            busy={hasJoined}
            onPress={leave}
          />
        </>
      }
    >
      {!!errorText && !hasJoined && <Text style={styles.refusal}>{errorText}</Text>}
    </InstructionPage>
  )
}

const styles = StyleSheet.create({
  refusal: { ...Type.row, color: Colors.orangeText, lineHeight: 22, textAlign: 'center' },
})
