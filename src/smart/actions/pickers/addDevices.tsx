import { useRef, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import {
  Colors,
  HeaderButton,
  Height,
  Page,
  PictureButton,
  ImageRegistry,
  Row,
  RowCheck,
  RowText,
  SheetHeader,
  Space,
  Text,
  TitledModalBox,
  Type,
  type ModalControl,
} from '@/ui'

import { DeviceList } from '../../devices/deviceList'
import { keyOf } from '../../devices/services'
import { actionTable } from '../commands/actionTable'

import { pick } from './pick'

const isOffered = ({ svcId }: SvcRecord) => svcId in actionTable

/** Any number of devices, for each of which the editor gets an action without a command. */
export function AddDevicesView({ route: { params } }: ScreenProps<'Smart_SceneAddTask'>) {
  const [chosen, choose] = useState<SvcRecord[]>([])
  const sheet = useRef<ModalControl>(null)
  const keys = chosen.map(keyOf)

  const toggle = (record: SvcRecord) =>
    choose((before) => {
      const others = before.filter((one) => keyOf(one) !== keyOf(record))
      return others.length < before.length ? others : [...before, record]
    })
  const confirm = () =>
    pick(
      params.editor,
      chosen.map(({ devId, ep, svcId }) => ({ cellGroup: 'task', devId, ep: Number(ep), svcId })),
    )

  const foot = (shown: SvcRecord[]) => (
    <View style={styles.foot}>
      <Pressable
        role="button"
        disabled={!chosen.length}
        style={styles.count}
        onPress={() => sheet.current?.open()}
      >
        <Text style={styles.countText}>
          {lan_str('smart_chose_number', { name: String(chosen.length) })}
        </Text>
      </Pressable>
      <Row
        isChosen={chosen.length === shown.length}
        label={lan_str('smart_select_all')}
        style={styles.all}
        onPress={() => choose(chosen.length === shown.length ? [] : shown)}
      >
        <RowCheck />
        <Text style={styles.countText}>{lan_str('smart_select_all')}</Text>
      </Row>
    </View>
  )

  return (
    <Page
      isFixed
      end={
        <HeaderButton
          label={lan_str('app_determine')}
          disabled={!chosen.length}
          onPress={confirm}
        />
      }
    >
      <DeviceList type="task" isOffered={isOffered} chosen={keys} onPress={toggle} foot={foot} />
      <TitledModalBox
        ref={sheet}
        titleStr={lan_str('smart_chosen_device')}
        titleElement={
          <SheetHeader
            title={lan_str('smart_chosen_device')}
            start={
              <HeaderButton
                label={lan_str('smart_delete_2')}
                onPress={() => {
                  choose([])
                  sheet.current?.close()
                }}
              />
            }
            end={
              <PictureButton
                label={lan_str('app_cancel')}
                picture={ImageRegistry.common.commom_bottom_modal_close}
                onPress={() => sheet.current?.close()}
              />
            }
          />
        }
        needScroll
      >
        {chosen.map((record) => (
          <Row key={keyOf(record)}>
            <RowText>{record.svcName ?? ''}</RowText>
          </Row>
        ))}
      </TitledModalBox>
    </Page>
  )
}

const styles = StyleSheet.create({
  foot: {
    minHeight: Height.row,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: Colors.white,
  },
  count: { flex: 1, minHeight: Height.touch, justifyContent: 'center', paddingHorizontal: Space.l },
  countText: Type.body,
  all: { gap: Space.s, borderBottomWidth: 0 },
})
