import { tryRequest, showNoAnswer } from '@/app/cloud'
import { NavigationService, useWhenOnTop, type RouteName, type ScreenProps } from '@/app/navigation'
import { store } from '@/app/store'
import { lan_str, type TextKey } from '@/i18n'
import { Button, ImageRegistry, useQuery, useBusy } from '@/ui'

import { bindDevice, bindingOf, type Binding } from '../binding'
import { connectCamera, type Camera } from '../cameras'
import { resetTo } from '../resetTo'
import { InstructionPage } from '../instructionPage'
import { useBackToAddDevice } from '../useBackToAddDevice'

import { pictureOf } from './guides'

export interface BoundDevice extends Camera, Binding {
  sn?: string
  dt?: string
  ncCode?: string
}

/**
 * Owner of a device that is already bound: 1 another user's house, 2 one of this user's houses, 3
 * the maker's own app.
 */
type Owner = 1 | 2 | 3

interface Kind {
  texts: Record<Owner, TextKey>
  /** Values of `boundRelation` with which the device can't be added to the current house. */
  blockingRelations: number[]
  addLabel: TextKey
  /** Label of the close button if the device is already in one of the user's houses. */
  ownLabel: TextKey
  /** Device type to bind. Default: the type with which the flow has begun. */
  deviceType?: string
  /**
   * Handler of the close button. By default, the button returns to the first page, and is hidden if
   * the device can still be added. With a handler, it is always shown.
   */
  cancel?(): void
  /** Opens the Wi-Fi setup, after which the device is bound. If not set, the device is bound at once. */
  connect?(device: BoundDevice): unknown
  picture?(device: BoundDevice): ReturnType<typeof pictureOf>
}

const texts = {
  1: 'ai_camera_network_has_been_bound',
  2: 'device_is_bound',
  3: 'ai_camera_network_has_been_bound',
} as const

const ofCameras: Kind = {
  texts: { ...texts, 3: 'camera_bound_imou' },
  blockingRelations: [2, 3],
  addLabel: 'device_go_on_add',
  ownLabel: 'app_determine',
  connect: ({ deviceId, deviceType, deviceName, dt = '', ncCode = '' }) =>
    connectCamera({ deviceId, deviceType, deviceName }, { dt, ncCode }),
}

const ofXmaiCameras: Kind = {
  texts,
  blockingRelations: [2, 3],
  addLabel: 'device_go_on_add',
  ownLabel: 'app_determine',
  connect: ({ deviceId, deviceType: devType, deviceName }) =>
    NavigationService.navigate('XMai_Camera_InputWifi', { deviceId, devType, deviceName }),
}

const ofDoorbells: Kind = {
  texts: { 1: 'house_bind_other', 2: 'house_bind_self', 3: 'house_bind_other' },
  blockingRelations: [2],
  addLabel: 'house_bind_continue',
  ownLabel: 'house_i_konw',
  deviceType: 'ykmy',
  cancel: () => NavigationService.navigate('Device_Main'),
  picture: () => ImageRegistry.deviceIcon.icon_eques_addDesc,
}

const ofMusicHosts: Kind = {
  texts,
  blockingRelations: [2],
  addLabel: 'device_go_on_add',
  ownLabel: 'app_determine',
}

interface OwnerTipProps {
  kind: Kind
  device: BoundDevice
  navigation: ScreenProps<RouteName>['navigation']
}

/**
 * Shows to whom a device is already bound. If the device can still be added to the current house,
 * the user can do that here.
 */
function OwnerTip({ kind, device, navigation }: OwnerTipProps) {
  const { deviceId, deviceName, sn, boundRelation, boundHouse } = device
  const { deviceType = device.deviceType } = kind
  const [isBusy, run] = useBusy()
  const whenOnTop = useWhenOnTop()
  const text = kind.texts[boundRelation as Owner] as TextKey | undefined

  async function bindHere() {
    const { houseId = '' } = store.getState().gwStore.houseInfo
    const reply = await tryRequest(bindDevice({ deviceId, deviceType, houseId, ...(sn && { sn }) }))
    if (!reply) return showNoAnswer()
    whenOnTop(() =>
      reply.resultCode === 0
        ? resetTo(navigation, 'Device_Add_Success', { devId: deviceId, deviceName })
        : navigation.push('Device_Add_Fail', { devType: deviceType }),
    )
  }
  const add = async () => void (await (kind.connect ?? bindHere)(device))

  const isFree = !kind.blockingRelations.includes(boundRelation)
  const close = isFree ? 'app_cancel' : boundRelation === 2 ? kind.ownLabel : 'house_i_konw'
  const leave = kind.cancel ?? (() => navigation.popToTop())
  return (
    <InstructionPage
      title={deviceName}
      picture={kind.picture?.(device) ?? pictureOf(deviceType)}
      heading={boundRelation === 0 ? deviceName : undefined}
      text={text && lan_str(text, { name: boundHouse })}
      foot={
        <>
          {isFree && (
            <Button label={lan_str(kind.addLabel)} busy={isBusy} onPress={() => void run(add)} />
          )}
          {(!isFree || kind.cancel) && (
            <Button outlined={isFree} label={lan_str(close)} onPress={leave} />
          )}
        </>
      }
    />
  )
}

const kinds = {
  Ai_CameraAlreadyBind: ofCameras,
  XMai_Camera_AlreadyBind: ofXmaiCameras,
  Eques_IsBind_House: ofDoorbells,
}

/** Page for a new device that is already bound to a house or to the maker's own app. */
export const TakenView = ({ route, navigation }: ScreenProps<keyof typeof kinds>) => (
  <OwnerTip kind={kinds[route.name]} device={route.params} navigation={navigation} />
)

/**
 * Page to add a music host. Music hosts are already connected to the network, so the page only has
 * to check whether the device is bound.
 */
export function MusicHostView({ route, navigation }: ScreenProps<'Device_Add_HSB8_Music'>) {
  const { devId: deviceId, devType: deviceType, name: deviceName } = route.params
  const { houseId = '' } = store.getState().gwStore.houseInfo
  useBackToAddDevice()
  const { data } = useQuery({ deviceId, deviceType, houseId }, bindingOf)
  const binding = data ?? { boundRelation: 0, boundHouse: '' }
  const device = { deviceId, deviceType, deviceName, ...binding }
  return <OwnerTip kind={ofMusicHosts} device={device} navigation={navigation} />
}
