import { useMemo } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { NavigationService } from '@/app/navigation'
import { itemOf, roomList } from '@/app/saving/roomList'
import { createEntrySaver } from '@/app/saving/saveEntry'
import { useAppSelector, type RoomInfo, type SvcRecord } from '@/app/store'
import { listsort } from '@/app/utils/listSort'
import { subRoomsOf } from '@/app/utils/floors'
import { openPanelPages, showFailure } from '@/device'
import { isRTL, lan_str } from '@/i18n'
import {
  Colors,
  FieldButton,
  longPressHint,
  ImageRegistry,
  Pressable,
  Radius,
  Text,
  TextInput,
  Type,
  UI,
  useNameField,
} from '@/ui'

import { onBackdrop } from './roomBackdrop'
import { useWallPanels, wallPanels } from './roomServices'

const MAX_NAME = 12
const MAX_PANELS = 4

const { homeView, common } = ImageRegistry

function openPanel(panel: SvcRecord) {
  const { devId, ep: epNum } = panel
  if (panel.state === '0') {
    void UI.alert(lan_str('device_sweeping_mop_prompt'), lan_str('add_device_off_line'), {
      confirmLabelText: lan_str('house_i_konw'),
    })
    return
  }
  if (wallPanels[panel.devType as keyof typeof wallPanels] === 'X') {
    NavigationService.navigate('ZuzezI_SettingNew', { devId, epNum })
    return
  }
  openPanelPages(panel)
}

/** Buttons that open the wall panels of a room and its sub-rooms; the oldest panel comes first. */
function Panels({ zoneId }: { zoneId: string }) {
  const rooms = useAppSelector(({ devStore }) => devStore.roomlist)
  const zones = useMemo(
    () => [zoneId, ...subRoomsOf(rooms, zoneId).map((room) => room.zoneId)],
    [rooms, zoneId],
  )
  const services = useWallPanels(zones)
  const panels = services.filter(
    ({ devId }, index) => services.findIndex((other) => other.devId === devId) === index,
  )
  listsort(panels, { addTime: 'ascending' })
  return panels.slice(0, MAX_PANELS).map((panel) => (
    <Pressable
      key={panel.devId}
      role="button"
      aria-label={panel.svcName ?? panel.devName}
      style={styles.panel}
      onPress={() => openPanel(panel)}
    >
      <Image
        source={panel.devType === 'gwq48' ? homeView.icon_home_vudavo : homeView.icon_home_zuzezi}
        style={styles.panelIcon}
      />
    </Pressable>
  ))
}

/** Saves the room's name. Shows an error itself, since the page may be closed by then. */
async function rename(room: RoomInfo, name: string) {
  const status = await createEntrySaver(itemOf(room))(roomList, { name })
  if (status) showFailure(status)
  // Reloads the rooms at once: reports of changed rooms take effect only after a delay
  // (`ROOM_CHANGE_DELAY`).
  else await roomList.read()
  return status === 0
}

interface RoomTitleBarProps {
  data: RoomInfo
  editMode: 'none' | 'edit'
  editModeChange?(mode: 'none'): void
  /** Opens the tile editor: an alternative to the long press, for keyboards and screen readers. */
  onEdit?(): void
}

/** Name of the room and buttons for its wall panels; in edit mode, a text field for the name. */
export function RoomTitleBar({ data, editMode, editModeChange, onEdit }: RoomTitleBarProps) {
  const name = useNameField(data.name, (typed) => rename(data, typed))

  if (editMode === 'none') {
    return (
      <View style={styles.bar}>
        <View style={[styles.fill, styles.start]}>
          <Text
            role="heading"
            style={styles.name}
            numberOfLines={1}
            {...(onEdit && { tabIndex: 0, ...longPressHint(lan_str('home_edit_button'), onEdit) })}
          >
            {name.value}
          </Text>
        </View>
        <Panels zoneId={data.zoneId} />
      </View>
    )
  }

  const finish = () => {
    // Ends editing explicitly: on phones, pressing a button doesn't take the focus from the field.
    name.onBlur()
    editModeChange?.('none')
  }
  return (
    <View style={styles.bar}>
      <View style={[styles.field, styles.fill]}>
        <TextInput
          {...name}
          maxLength={MAX_NAME}
          aria-label={lan_str('room_manage_edit_name')}
          style={[styles.input, isRTL && styles.fromRight]}
        />
        {!!name.value && (
          <FieldButton
            picture={common.common_input_del}
            label={lan_str('smart_delete_2')}
            onPress={() => name.onChangeText('')}
          />
        )}
      </View>
      <Pressable role="button" style={styles.done} onPress={finish}>
        <Text style={styles.doneText}>{lan_str('house_fulfill')}</Text>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { height: 40, flexDirection: 'row', alignItems: 'center' },
  fill: { flex: 1, minWidth: 0 },
  // Aligns the name with the other lines of the room, even if its script runs in the opposite
  // direction.
  start: { alignItems: 'flex-start' },
  name: { ...onBackdrop, ...Type.room, lineHeight: 28 },
  panel: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  panelIcon: { width: 26, height: 26 },
  field: {
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    paddingStart: 12,
    borderRadius: Radius.tile,
    backgroundColor: 'rgba(255,255,255,0.25)',
  },
  input: {
    ...Type.title,
    flex: 1,
    minWidth: 0,
    padding: 0,
    color: Colors.white,
  },
  fromRight: { textAlign: 'right' },
  done: { minWidth: 44, height: 44, justifyContent: 'center', paddingStart: 16 },
  doneText: { ...onBackdrop, ...Type.row, fontWeight: '600' },
})
