import { useRef, useState } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'

import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { sevKey, store, useAppSelector, useService, type SvcRecord } from '@/app/store'
import { getlayout } from '@/app/utils/layout'
import { lan_str } from '@/i18n'
import {
  Colors,
  EmptyState,
  HeaderButton,
  ImageRegistry,
  Page,
  PictureButton,
  Row,
  RowCheck,
  RowIcon,
  useBusy,
} from '@/ui'

import { ZMSvcPickerView, type SvcPickerControl } from '../filter'
import { keyOf } from '../picker/services'
import { serviceIcon } from '../pictureOf'
import { ServiceLabel } from '../serviceLabel'

import { bindDevice, candidates, targetTypes } from './bind'
import { type BindingTarget } from './binding'
import { boundList, editList, keyOf as targetKey, ticked } from './targetList'

export interface BindDeviceParams {
  devId: string
  epNum: number
  svcId: string
  /** Device and endpoint that the button is bound to now. */
  bindDevId?: string
  bindDevEp?: string
  /** Set if the button can be bound to several devices. */
  editType?: 'muti'
}

const asTarget = ({ devId, ep, svcId }: SvcRecord): BindingTarget => ({
  devId,
  endpoint: ep,
  svcId,
})

/** Page to select the device, or devices, that a wall button controls. */
export function BindDevicePage({ route, navigation }: ScreenProps<'SubDev_bindDev'>) {
  const { devId, epNum, editType, bindDevId, bindDevEp = '' } = route.params
  const isList = editType === 'muti'
  const button = useService(devId, epNum)
  const filter = useRef<SvcPickerControl>(null)
  const [selectable] = useState(() =>
    button ? candidates(button, Object.values(store.getState().devStore.sevmap)) : [],
  )
  const [shown, setShown] = useState(selectable)
  const bound = useAppSelector(({ devStore: { sevmap } }) => {
    if (!isList) return bindDevId && sevKey(bindDevId, bindDevEp)
    return button && boundList(button, sevmap).map(targetKey).join()
  })
  /**
   * Checkboxes that the user has changed: `<device id>_<endpoint>` → checked. All other checkboxes
   * show the bindings in the store, which other users may change in the meantime.
   */
  const [ticks, setTicks] = useState<Record<string, boolean>>({})
  const isTouched = Object.keys(ticks).length > 0
  const isChosen = (key: string) =>
    ticks[key] ?? ((isList || !isTouched) && !!bound?.split(',').includes(key))
  const [isSaving, run] = useBusy()
  const whenOnTop = useWhenOnTop()

  const choose = (key: string) =>
    setTicks(isList ? { ...ticks, [key]: !isChosen(key) } : { [key]: true })

  const save = () =>
    run(async () => {
      const { sevmap } = store.getState().devStore
      // Skip devices that were removed from the house in the meantime: they can't be bound.
      const targets = Object.keys(ticks).flatMap((key) => sevmap[key] ?? [])
      const [target] = targets
      if (!button || (!isList && !target)) return
      const isDone = isList
        ? await editList(button, (list) => ticked(list, ticks, targets.map(asTarget)))
        : await bindDevice(button, target!)
      if (isDone) whenOnTop(navigation.goBack)
    })

  const { devStore } = store.getState()
  return (
    <>
      <Page
        noScrollView
        title={lan_str('switch_chose_device')}
        headerEnd={
          <View style={styles.buttons}>
            {selectable.length > 0 && (
              <PictureButton
                label={lan_str('device_filter')}
                picture={ImageRegistry.common.common_icon_arrow_down}
                onPress={({ currentTarget }) =>
                  void getlayout(currentTarget).then(({ width, height, pageX: px, pageY: py }) =>
                    filter.current?.open({ width, height, px, py }),
                  )
                }
              />
            )}
            <HeaderButton
              label={lan_str('app_determine')}
              disabled={!isTouched || isSaving}
              onPress={() => void save()}
            />
          </View>
        }
      >
        {shown.length ? (
          <FlatList
            data={shown}
            keyExtractor={keyOf}
            renderItem={({ item }) => (
              <Row
                isRadio={!isList}
                isChosen={isChosen(keyOf(item))}
                style={styles.row}
                onPress={() => choose(keyOf(item))}
              >
                <RowIcon source={serviceIcon(item)} />
                <ServiceLabel record={item} isChosen={isChosen(keyOf(item))} />
                <RowCheck />
              </Row>
            )}
          />
        ) : (
          <EmptyState
            picture={ImageRegistry.deviceIcon.icon_notDevice}
            text={lan_str('zuzezi_adddevice_no')}
          />
        )}
      </Page>
      {/* Outside of `Page`, which renders its content a moment after the header's buttons. */}
      {button && selectable.length > 0 && (
        <ZMSvcPickerView
          ref={filter}
          type="task"
          svcs={targetTypes(button)}
          roomList={devStore.roomlist}
          floorList={devStore.floorlist}
          svcmap={Object.fromEntries(selectable.map((record) => [keyOf(record), record]))}
          getSelectData={(services) => setShown(services)}
          getRoomCategoryName={() => undefined}
          modalClosed={() => undefined}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', alignItems: 'center' },
  row: { backgroundColor: Colors.white },
})
