import { useRef, useState } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { sevKey, store, useService, type SvcRecord } from '@/app/store'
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
} from '@/ui'

import { ZMSvcPickerView, type SvcPickerControl } from '../filter'
import { keyOf } from '../picker/services'
import { serviceIcon } from '../pictureOf'
import { ServiceLabel } from '../serviceLabel'

import { bindDevice, bindList, candidates, targetTypes, type BindingTarget } from './bind'

export interface BindDeviceParams {
  devId: string
  epNum: number
  svcId: string
  /** What the button acts on at present. */
  bindDevId?: string
  bindDevEp?: string
  /** It can act on several devices; these are their keys. */
  editType?: 'muti'
  selectList?: string[]
}

const asTarget = ({ devId, ep, svcId }: SvcRecord): BindingTarget => ({
  devId,
  endpoint: ep,
  svcId,
})

/** Asks what a button is to act on. */
export function BindDevicePage({ route, navigation }: ScreenProps<'SubDev_bindDev'>) {
  const { devId, epNum, editType, selectList = [], bindDevId, bindDevEp = '' } = route.params
  const isList = editType === 'muti'
  const button = useService(devId, epNum)
  const filter = useRef<SvcPickerControl>(null)
  const [all] = useState(() =>
    button ? candidates(button, Object.values(store.getState().devStore.sevmap)) : [],
  )
  const [shown, setShown] = useState(all)
  const [chosen, setChosen] = useState(
    isList ? selectList : bindDevId ? [sevKey(bindDevId, bindDevEp)] : [],
  )
  const [isTouched, setTouched] = useState(false)
  const [isSaving, setSaving] = useState(false)

  function choose(key: string) {
    setTouched(true)
    if (!isList) setChosen([key])
    else if (chosen.includes(key)) setChosen(chosen.filter((other) => other !== key))
    else setChosen([...chosen, key])
  }

  async function save() {
    const { sevmap } = store.getState().devStore
    // What has left the home meanwhile can't be bound.
    const targets = chosen.flatMap((key) => sevmap[key] ?? [])
    const [target] = targets
    if (!button || (!isList && !target)) return
    setSaving(true)
    const isDone = isList
      ? await bindList(button, targets.map(asTarget), sevmap)
      : await bindDevice(button, target!)
    setSaving(false)
    if (isDone) navigation.goBack()
  }

  const { devStore } = store.getState()
  return (
    <Page
      isFixed
      title={lan_str('switch_chose_device')}
      end={
        <View style={styles.buttons}>
          {all.length > 0 && (
            <PictureButton
              label={lan_str('device_filter')}
              picture={ImageRegistry.common.common_icon_arrow_down}
              onPress={() => filter.current?.open()}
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
              isOneOf={!isList}
              isChosen={chosen.includes(keyOf(item))}
              style={styles.row}
              onPress={() => choose(keyOf(item))}
            >
              <RowIcon source={serviceIcon(item)} />
              <ServiceLabel record={item} isChosen={chosen.includes(keyOf(item))} />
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
      {button && all.length > 0 && (
        <ZMSvcPickerView
          ref={filter}
          type="task"
          svcs={targetTypes(button)}
          roomList={devStore.roomlist}
          floorList={devStore.floorlist}
          svcmap={Object.fromEntries(all.map((record) => [keyOf(record), record]))}
          getSelectData={setShown}
          getRoomCategoryName={() => undefined}
          modalClosed={() => undefined}
        />
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', alignItems: 'center' },
  row: { backgroundColor: Colors.white },
})
