import { useIfOnTop, useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { showNoAnswer } from '@/app/cloud'
import { lan_str } from '@/i18n'
import { Colors, Page, UI, useBusy } from '@/ui'

import { resetTo } from '../resetTo'
import { CodeScanner } from '../scanner/codeScanner'

import { isPanel } from './gatewayStatus'
import { showNotice } from './notice'
import { fetchPartnerLink, confirmPathOf, authorizePartner, partnerPath } from './partnerLinks'
import { fetchDeviceInfo, idOf, errorNoticeOf, linkNoticeOf } from './useCode'

export interface PanelCodeParams {
  /** "CreateHouse" when the panel has founded its house, "AddGWWithChild" when it has come into one. */
  routeName: string
  deviceId: string
  devType: string
  deviceName?: string
  houseName?: string
  houseId?: string
}

const showInvalidCode = () => UI.Toast(lan_str('error_scan_code_invalid'), 3000, true, 'center')

/** Whoever stuck his code on the panel may be another one than the user has agreed to. */
const confirmPartner = (partnerName: string) =>
  UI.confirm({
    title: partnerName,
    bodyText: lan_str('log_in_authorized_hint'),
    confirmLabelText: lan_str('log_in_authorized'),
  })

/** A partner's panel is in the house, but the partner was not let in: the code on the panel does that. */
export function PanelCodeView({ route, navigation }: ScreenProps<'Vudavo_Author'>) {
  const { routeName, deviceId, devType, houseName = '' } = route.params
  const [, run] = useBusy()
  const ifOnTop = useIfOnTop()
  const whenOnTop = useWhenOnTop()

  /** The partner's path to this very panel, or what speaks against it; nothing when that was told. */
  async function lookUpConfirmation(code: string) {
    const path = partnerPath(code)
    if (!path) return showInvalidCode()
    const reply = await fetchPartnerLink(path)
    if (!reply) return showNoAnswer()
    const { state, gatewayId = '', partnerName = '' } = reply.data ?? {}
    const confirmation = reply.data && confirmPathOf(reply.data)
    const about = confirmation && gatewayId ? await fetchDeviceInfo(idOf(gatewayId)) : undefined
    const refusal =
      errorNoticeOf(reply.resultCode) ??
      linkNoticeOf(state) ??
      (about && errorNoticeOf(about.resultCode))
    if (refusal) return { refusal }
    const isThis = idOf(gatewayId) === deviceId && isPanel(about?.data?.type ?? '')
    return isThis
      ? { confirmUrl: confirmation!, partnerName, deviceName: about?.data?.name ?? '' }
      : showInvalidCode()
  }

  async function read(code: string) {
    const confirmation = await UI.Loading.during(() => lookUpConfirmation(code))
    if (!confirmation) return
    const { refusal } = confirmation
    if (refusal) return ifOnTop(() => showNotice(refusal, { deviceId, devType, deviceName: '' }))
    if (!(await confirmPartner(confirmation.partnerName))) return
    const house = await authorizePartner(confirmation)
    if (!house) return UI.Toast(lan_str('log_in_authorized_failure'), 1000, true, 'top')
    const { deviceName } = confirmation
    whenOnTop(() =>
      routeName === 'CreateHouse'
        ? resetTo(navigation, 'Device_Add_CreateHouseSuccess', {
            houseName,
            houseId: house.houseId,
            devId: deviceId,
            devType,
          })
        : resetTo(navigation, 'Add_Child_Gateway_Success', { devType, deviceName, deviceId }),
    )
  }

  return (
    <Page
      title={lan_str('house_add_gateway_scan_code')}
      noScrollView
      style={{ backgroundColor: Colors.black }}
    >
      <CodeScanner onCode={(code) => run(() => read(code))} />
    </Page>
  )
}
