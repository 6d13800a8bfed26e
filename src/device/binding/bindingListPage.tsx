import { useState } from 'react'
import { ActivityIndicator, StyleSheet } from 'react-native'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { store, useAppSelector, useService } from '@/app/store'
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
  SortableList,
  SortArea,
  SortHandle,
  Space,
} from '@/ui'

import { serviceIcon } from '../pictureOf'
import { ServiceLabel } from '../serviceLabel'

import { bindList, boundList, keyOf, type BindingTarget } from './bind'

export interface BindingListParams {
  devId: string
  epNum: number
  svcId: string
  devType: string
}

/** Everything that one button acts on: put in order, taken away, added to. */
export function BindingListPage({
  route,
}: ScreenProps<'Svc_77_Binding'> | ScreenProps<'Svc3839_bindDev'>) {
  const { devId, epNum, svcId } = route.params
  const button = useService(devId, epNum)
  const sevmap = useAppSelector(({ devStore }) => devStore.sevmap)
  /** What the button has been asked to keep, until it answers. */
  const [asked, setAsked] = useState<BindingTarget[]>()
  const list = asked ?? (button ? boundList(button, sevmap) : [])
  const keys = list.map(keyOf)

  async function change(next: BindingTarget[]) {
    if (!button || asked) return
    setAsked(next)
    await bindList(button, next, store.getState().devStore.sevmap)
    setAsked(undefined)
  }
  const add = () =>
    NavigationService.navigate('SubDev_bindDev', {
      devId,
      epNum,
      svcId,
      selectList: keys,
      editType: 'muti',
    })

  return (
    <Page
      isFixed
      title={lan_str('switch_band_device')}
      end={
        asked ? (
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
      {list.length ? (
        <SortArea>
          <SortableList
            ids={keys}
            height={Height.listCard}
            onOrder={(order) =>
              void change(order.flatMap((key) => list.find((one) => keyOf(one) === key) ?? []))
            }
            renderItem={(key) => {
              const record = sevmap[key]
              return (
                <Row style={styles.row}>
                  <RowIcon source={serviceIcon(record)} />
                  <ServiceLabel record={record} />
                  <PictureButton
                    label={`${lan_str('message_delete')} ${record?.svcName ?? ''}`}
                    picture={ImageRegistry.common.common_monitor_delete}
                    size={20}
                    disabled={!!asked}
                    onPress={() => void change(list.filter((one) => keyOf(one) !== key))}
                  />
                  <SortHandle />
                </Row>
              )
            }}
          />
        </SortArea>
      ) : (
        <EmptyState
          picture={ImageRegistry.deviceIcon.icon_notDevice}
          text={lan_str('lmx_screen_add_right')}
        />
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  busy: { marginHorizontal: Space.l },
  row: { height: Height.listCard, backgroundColor: Colors.white },
})
