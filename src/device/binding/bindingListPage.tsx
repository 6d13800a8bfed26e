/*
 * Shows the targets of one wall button as a sortable list and edits that list on the button. The
 * rows are held as keys made by keyOf, not as records, so that a new order or a removal is just a
 * new array of keys. Each change goes to useOptimisticValues together with a call of editList,
 * whose boolean result tells whether the button has saved it. While isWaiting is set, a spinner
 * takes the place of the add button.
 */
import { ActivityIndicator, StyleSheet } from 'react-native'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { useAppSelector, useService } from '@/app/store'
import { lan_str } from '@/i18n'
import {
  Colors,
  EmptyState,
  HeaderButton,
  Height,
  ImageRegistry,
  Page,
  PictureButton,
  Row,
  RowIcon,
  shieldLastPress,
  SortableList,
  SortableScrollView,
  SortHandle,
  Space,
  useOptimisticValues,
} from '@/ui'

import { serviceIcon } from '../pictureOf'
import { ServiceLabel } from '../serviceLabel'

import { boundList, editList, keyOf, ordered } from './targetList'

export interface BindingListParams {
  devId: string
  epNum: number
  svcId: string
  devType: string
}

/** Page with all devices that a wall button controls, to reorder, remove and add them. */
export function BindingListPage({
  route,
}: ScreenProps<'Svc_77_Binding'> | ScreenProps<'Svc3839_bindDev'>) {
  const { devId, epNum, svcId } = route.params
  const button = useService(devId, epNum)
  const sevmap = useAppSelector(({ devStore }) => devStore.sevmap)
  const reported = button ? boundList(button, sevmap) : []
  const { shown, setValues, isWaiting } = useOptimisticValues({ keys: reported.map(keyOf) })

  // The callback passes an edit, not a finished list, because editList applies it to the list that
  // it has just read from the button. A target that is missing from keys therefore isn't lost:
  // ordered puts it at the end.
  const put = (keys: string[]) =>
    setValues({ keys }, async () => !!button && editList(button, (list) => ordered(list, keys)))
  function remove(key: string) {
    // The next row moves to this one's position.
    shieldLastPress()
    // Filters twice on purpose: first the keys on the screen, then the list that editList reads,
    // which may hold targets that this page hasn't shown yet.
    void setValues(
      { keys: shown.keys.filter((other) => other !== key) },
      async () => !!button && editList(button, (list) => list.filter((one) => keyOf(one) !== key)),
    )
  }
  const add = () =>
    NavigationService.navigate('SubDev_bindDev', {
      devId,
      epNum,
      svcId,
      editType: 'muti',
    })

  return (
    <Page
      noScrollView
      title={lan_str('switch_band_device')}
      headerEnd={
        isWaiting ? (
          <ActivityIndicator color={Colors.green} style={styles.busy} />
        ) : (
          <HeaderButton
            label={lan_str('device_add')}
            picture={ImageRegistry.common.common_icon_add}
            onPress={add}
          />
        )
      }
    >
      {shown.keys.length ? (
        <SortableScrollView>
          <SortableList
            ids={shown.keys}
            height={Height.listCard}
            onOrder={(keys) => void put(keys)}
            renderItem={(key) => {
              // A key such as "abc_1" is also the key of the target's record in sevmap. The record
              // is undefined if the store doesn't have that device; its row can still be removed,
              // as remove needs only the key.
              const record = sevmap[key]
              return (
                <Row style={styles.row}>
                  <RowIcon source={serviceIcon(record)} />
                  <ServiceLabel record={record} />
                  <PictureButton
                    label={`${lan_str('message_delete')} ${record?.svcName ?? ''}`}
                    picture={ImageRegistry.common.common_monitor_delete}
                    size={20}
                    onPress={() => remove(key)}
                  />
                  <SortHandle />
                </Row>
              )
            }}
          />
        </SortableScrollView>
      ) : (
        <EmptyState
          picture={ImageRegistry.deviceIcon.icon_notDevice}
          text={lan_str('lmx_screen_add_right')}
        />
      )}
    </Page>
  )
}

/**
 * SortableList gets the same Height.listCard as the rows, so change both together.
 */
const styles = StyleSheet.create({
  busy: { marginHorizontal: Space.l },
  row: { height: Height.listCard, backgroundColor: Colors.white },
})
