/*
 * Lets the user rename a gateway, writing the name to the device first. A status of 0 passes the
 * name to the caller's callback and closes the page; another status is shown to the user and the
 * page stays open.
 */
import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { NamePage } from '@/ui'

import { saveDeviceInfo, showNameRejected } from '../../nameAndIcon/saveDeviceInfo'

export interface GatewayNameParams {
  gwName: string
  gwId: string
  refreshName(name: string): void
}

export function GatewayNamePage({ route, navigation }: ScreenProps<'Mine_ChangeGatewayName'>) {
  const { gwName, gwId, refreshName } = route.params

  const whenOnTop = useWhenOnTop()

  async function save(name: string) {
    const feature = { endpoint: 0, featureId: '2', attrId: '4', attrValue: name }
    const [{ status }] = await saveDeviceInfo(gwId, feature)
    if (status !== 0) return showNameRejected(status)
    refreshName(name)
    whenOnTop(navigation.goBack)
  }
  return <NamePage former={gwName} onSave={save} />
}
