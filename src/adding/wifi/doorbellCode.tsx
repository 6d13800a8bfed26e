import { useEffect, useRef, useState } from 'react'
import { StyleSheet } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { store } from '@/app/store'
import { lan_str } from '@/i18n'
import { TovikSDKEmitter, TovikSDKManager } from '@/platform/bridge'
import { Button, Page, Space, Text, Type, Link } from '@/ui'

import { InstructionPage } from '../instructionPage'

import { DeviceCode } from './deviceCode'
import { heldSecrets } from './heldSecrets'

const SIZE = 400

/**
 * A doorbell sends a request to be added. Returns a ref with the id of that request: the request
 * may arrive before the user opens the next page, which accepts it.
 */
function useRequest() {
  const reqid = useRef('')
  useEffect(() => {
    const events = TovikSDKEmitter.addListener('equesMessageResponse', ({ result }) => {
      if (result.method === 'on_addbdy_req' && result.reqid) reqid.current = String(result.reqid)
    })
    return () => events.remove()
  }, [])
  return reqid
}

/** Shows a QR code from which a doorbell reads the name and password of the Wi-Fi. */
export function DoorbellCodeView({ route, navigation }: ScreenProps<'Eques_Wifi_Info'>) {
  const { wifiName, deviceName = '' } = route.params
  const [{ wifiPwd = '' }] = useState(heldSecrets.get)
  const reqid = useRequest()

  async function draw() {
    const { mainGwId = '' } = store.getState().gwStore.houseInfo
    const code = TovikSDKManager.equesCreateQRCodeNewWithWifiSsid(wifiName, wifiPwd, mainGwId, SIZE)
    return (await code).picBase64
  }
  const goOn = () => navigation.push('Eques_Check_Bind', { ...route.params, reqid: reqid.current })

  return (
    <Page
      title={deviceName}
      contentStyle={styles.content}
      foot={<Button label={lan_str('smart_next_step')} onPress={goOn} />}
    >
      <DeviceCode ask={draw} />
      <Text style={styles.step}>{lan_str('ykmy_add_step_1')}</Text>
      <Text style={styles.step}>{lan_str('ykmy_add_step_2')}</Text>
      <Link
        label={lan_str('ykmy_add_didi_no')}
        onPress={() => navigation.push('Eques_Help', { deviceName })}
      />
    </Page>
  )
}

const reasons = [
  'ykmy_add_nodidi_1',
  'ykmy_add_nodidi_2',
  'ykmy_add_nodidi_3',
  'ykmy_add_nodidi_4',
] as const

/** Troubleshooting page for a doorbell that hasn't read the QR code. */
export const DoorbellHelpView = ({ route }: ScreenProps<'Eques_Help'>) => (
  <InstructionPage title={route.params.deviceName} heading={lan_str('ykmy_add_nodidi')}>
    {reasons.map((key) => (
      <Text key={key} style={styles.step}>
        {lan_str(key)}
      </Text>
    ))}
  </InstructionPage>
)

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: Space.l, padding: Space.l },
  step: { ...Type.row, alignSelf: 'stretch', lineHeight: 22 },
})
