/*
 * Passes each scanned code to `findNewGateway` and acts on the three kinds of result: a gateway
 * opens the move page, a notice is shown before going back, and no answer leaves the scanner open.
 */
import { useRef } from 'react'

import { type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Page, UI, useBusy } from '@/ui'

import { CodeScanner } from '../scanner/codeScanner'

import { findNewGateway } from './newGateway'

const LOADING_LIMIT = 10_000

/** Finds the gateway that a house is going to move to by the code on it. */
export function NewGatewayScannerView({ navigation }: ScreenProps<'Device_QRScan'>) {
  const [, run] = useBusy()
  // A ref takes effect at once, without a render, so codes read after a result are ignored. It
  // stays false without an answer, so the user can scan again.
  const isOver = useRef(false)

  async function read(code: string) {
    if (isOver.current) return
    UI.Loading.show('', LOADING_LIMIT)
    const found = await findNewGateway(code)
    UI.Loading.hide()
    if (!found) return
    isOver.current = true
    if (!Array.isArray(found)) return navigation.replace('Mine_HouseDataMigrate', found)
    const [title, text] = found
    await UI.tell(lan_str(title), lan_str(text))
    navigation.goBack()
  }

  return (
    <Page title={lan_str('house_add_gateway_scan_code')} isFixed>
      <CodeScanner onCode={(code) => void run(() => read(code))} />
    </Page>
  )
}
