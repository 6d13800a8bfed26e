import { useRef } from 'react'
import { StyleSheet } from 'react-native'

import { NavigationService, useIfOnTop, type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Colors, Height, Page, Pressable, Text, Type, useBusy } from '@/ui'

import { addCamera, readsCameraCodes, showLookupError } from '../cameras'
import { CodeScanner } from '../scanner/codeScanner'

import { routesFor } from './routesFor'
import { cloudPath } from './partnerLinks'
import { useCodeLookup } from './useCode'

export interface QrScanParams {
  /** "DeviceAdd" if the user comes from the page "Add device". */
  routeName?: string
  /**
   * "false" hides the link to the page on which the user can type the id instead of scanning the
   * code.
   */
  canInput?: string | boolean
  /** Device type and name from the guide that has opened the scanner. */
  devType?: string
  deviceName?: string
  /**
   * Set if the user scans a new gateway for an existing house: the house is then moved to that
   * gateway.
   */
  dataMigrate?: boolean
}

const cameras = ['KX61', 'KX62', 'KX63', 'KX64']

/**
 * Page to scan the code of anything that can be added: a gateway, a device, or a partner (a
 * third-party service).
 */
export function QrScanView({ route }: ScreenProps<'Device_QRScan'>) {
  const { routeName, canInput, devType = '', dataMigrate } = route.params ?? {}
  const readAny = useCodeLookup(dataMigrate ? 'move' : 'scanner', routeName)
  const [, run] = useBusy()
  const ifOnTop = useIfOnTop()
  const isOver = useRef(false)

  async function read(code: string) {
    if (isOver.current) return
    const isCamera = readsCameraCodes() && cameras.includes(devType) && !cloudPath(code)
    const outcome = await (isCamera ? addCamera(code) : readAny(code))
    if (typeof outcome === 'number') await showLookupError(outcome)
    if (outcome !== 'over') return
    ifOnTop(() => {
      isOver.current = true
      NavigationService.goBack()
    })
  }

  const typeId = () =>
    NavigationService.navigate(routesFor(routeName).type, { routeName: routeName ?? 'QRScan' })
  return (
    <Page
      title={lan_str('house_add_gateway_scan_code')}
      noScrollView
      style={{ backgroundColor: Colors.black }}
    >
      <CodeScanner onCode={(code) => run(() => read(code))}>
        {String(canInput) !== 'false' && (
          <Pressable role="link" style={styles.link} onPress={typeId}>
            <Text style={styles.text}>{lan_str('house_manual_inputid')}</Text>
          </Pressable>
        )}
      </CodeScanner>
    </Page>
  )
}

const styles = StyleSheet.create({
  link: { minHeight: Height.touch, justifyContent: 'center' },
  text: { ...Type.body, color: Colors.white, textDecorationLine: 'underline' },
})
