/*
 * Keeps the list of ticked devices and passes their keys to `DeviceList`, whose row presses come
 * back through `toggle`. Each render narrows the ticks to those still selectable, and that
 * narrowed list feeds the rows, the count, the confirm button and the sheet of chosen devices. The
 * footer is a callback because `DeviceList` works out which devices its search and filter leave
 * visible. Nothing is saved here: the caller gets the selection on confirm.
 */
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { store, type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import {
  Colors,
  HeaderButton,
  Height,
  ImageRegistry,
  LongList,
  Page,
  PictureButton,
  Pressable,
  Row,
  RowCheck,
  RowText,
  SheetHeader,
  Space,
  Text,
  TitledModalBox,
  Type,
  UI,
  type ModalControl,
} from '@/ui'

import { DeviceList, type DeviceListProps } from './deviceList'
import { areSame, keyOf } from './services'

interface DevicePickerProps extends Omit<DeviceListProps, 'chosen' | 'onPress' | 'foot'> {
  confirmLabel: string
  /** Minimum number of devices. */
  least?: number
  /** Maximum number of devices, and the toast that is shown if the user tries to select more. */
  most?: { count: number; text: string }
  /**
   * Read once, when the page first renders: devices that reach the store later aren't ticked by
   * it.
   */
  startsWithAll?: boolean
  onConfirm(chosen: SvcRecord[]): void
}

/** Page to select several devices of the house. */
export function DevicePicker(props: DevicePickerProps) {
  // `list` holds the props meant for `DeviceList`, including `alreadySelected`, which is needed
  // here as well.
  const { confirmLabel, least = 1, most, startsWithAll, onConfirm, ...list } = props
  const { alreadySelected = [] } = list
  const [ticked, choose] = useState(() =>
    startsWithAll
      ? Object.values(store.getState().devStore.sevmap).filter((one) => list.isSelectable(one))
      : [],
  )
  // Selectable devices may change with the room of the filter, so check the selection again.
  const chosen = ticked.filter((one) => list.isSelectable(one))
  const sheet = useRef<ModalControl>(null)

  function toggle(record: SvcRecord) {
    // Devices selected earlier can't be changed here, so the press ends before the selection is
    // touched.
    if (alreadySelected.includes(keyOf(record)))
      return UI.Toast(lan_str('lmx_screen_choose_sele'), 2000)
    const others = chosen.filter((one) => keyOf(one) !== keyOf(record))
    // A shorter list means the device was ticked, so the press removes it. This comes before the
    // limit: with a maximum of 3 and 3 ticked, a ticked device can still be removed, while a
    // fourth shows the toast.
    if (others.length < chosen.length) return choose(others)
    if (most && chosen.length >= most.count) return UI.Toast(most.text, 3000, true, 'bottom')
    choose([...chosen, record])
  }

  const foot = (listed: SvcRecord[]) => {
    // "Select all" must neither wait for devices selected earlier nor tick them again.
    const shown = listed.filter((one) => !alreadySelected.includes(keyOf(one)))
    // Pressing "select all" replaces the selection with the listed devices, so ticks outside the
    // current search or room are dropped. With an empty list this is false.
    const isAll = areSame(chosen, shown)
    return (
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
        {!most && (
          <Row
            isChosen={isAll}
            label={lan_str('smart_select_all')}
            style={styles.all}
            onPress={() => choose(isAll ? [] : shown)}
          >
            <RowCheck />
            <Text style={styles.countText}>{lan_str('smart_select_all')}</Text>
          </Row>
        )}
      </View>
    )
  }

  return (
    <Page
      noScrollView
      headerEnd={
        <HeaderButton
          label={confirmLabel}
          disabled={chosen.length < least}
          onPress={() => onConfirm(chosen)}
        />
      }
    >
      <DeviceList {...list} chosen={chosen.map(keyOf)} onPress={toggle} foot={foot} />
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
      >
        <LongList
          data={chosen}
          keyExtractor={keyOf}
          renderItem={({ item }) => (
            <Row>
              <RowText>{item.svcName ?? ''}</RowText>
            </Row>
          )}
        />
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
