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
  /**
   * "CreateHouse" if a new house was created for the panel, "AddGWWithChild" if the panel was added
   * to an existing house.
   */
  routeName: string
  deviceId: string
  devType: string
  deviceName?: string
  houseName?: string
  houseId?: string
}

const showInvalidCode = () => UI.Toast(lan_str('error_scan_code_invalid'), 3000, true, 'center')

/**
 * Asks the user to confirm the partner: the scanned code may belong to another partner than the one
 * to which the user agreed earlier.
 */
const confirmPartner = (partnerName: string) =>
  UI.confirm({
    title: partnerName,
    bodyText: lan_str('log_in_authorized_hint'),
    confirmLabelText: lan_str('log_in_authorized'),
  })

/**
 * Page to scan the code on a partner's wall panel. It opens if the panel was added, but the partner
 * couldn't be authorised: the code is used for another attempt.
 */
export function PanelCodeView({ route, navigation }: ScreenProps<'Vudavo_Author'>) {
  const { routeName, deviceId, devType, houseName = '' } = route.params
  const [, run] = useBusy()
  const ifOnTop = useIfOnTop()
  const whenOnTop = useWhenOnTop()

  /**
   * Looks up the scanned code in the cloud. If the code belongs to this panel, returns the path of
   * the request that authorises the partner. Returns a notice if the cloud rejects the code, and
   * `undefined` if a toast has already shown the error.
   */
  async function lookUpConfirmation(code: string) {
    const path = partnerPath(code)
    if (!path) return showInvalidCode()
    const reply = await fetchPartnerLink(path)
    if (!reply) return showNoAnswer()
    const { state, gatewayId = '', partnerName = '' } = reply.data ?? {}
    const confirmation = reply.data && confirmPathOf(reply.data)
    const deviceInfo =
      confirmation && gatewayId ? await fetchDeviceInfo(idOf(gatewayId)) : undefined
    const notice =
      errorNoticeOf(reply.resultCode) ??
      linkNoticeOf(state) ??
      (deviceInfo && errorNoticeOf(deviceInfo.resultCode))
    if (notice) return { notice }
    const isThis = idOf(gatewayId) === deviceId && isPanel(deviceInfo?.data?.type ?? '')
    return isThis
      ? { confirmUrl: confirmation!, partnerName, deviceName: deviceInfo?.data?.name ?? '' }
      : showInvalidCode()
  }

  async function read(code: string) {
    const confirmation = await UI.Loading.during(() => lookUpConfirmation(code))
    if (!confirmation) return
    const { notice } = confirmation
    if (notice) return ifOnTop(() => showNotice(notice, { deviceId, devType, deviceName: '' }))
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
