import { useRef, useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import {
  leaveWithoutPrompt,
  NavigationService,
  useWhenOnTop,
  useLeaveGuard,
  useResult,
  type ScreenProps,
} from '@/app/navigation'
import { useAppSelector, type SceneInfo } from '@/app/store'
import { type TaskActuator } from '@/app/tasks/types'
import { useMaxNameLength } from '@/app/utils/maxNameLength'
import { withFloor } from '@/device'
import { isRTL, lan_str } from '@/i18n'
import {
  Colors,
  findPicture,
  HeaderButton,
  Height,
  ImageRegistry,
  Page,
  Pressable,
  RowArrow,
  SortableScrollView,
  Space,
  Text,
  TextInput,
  Type,
  UI,
  useDraft,
  WheelSheet,
  type WheelSheetControl,
} from '@/ui'

import {
  actuatorsOf,
  isComplete,
  listOfTask,
  TaskActions,
  type ActionRow,
  type TakesActions,
} from '../actions'
import { useTaskSaver } from '../useTaskSaver'

import { preservedFields, asRecreated, newScene, sceneTypeOf, storedScene } from './sceneEntry'
import { useHabits } from './useHabits'

/** Name and icon of a scene, selected before it is created. */
export interface SceneInfoFields {
  sceneName: string
  sceneIcon: string
}

export interface SceneEditParams extends TakesActions {
  viewType?: 'edit'
  /** Scene to edit, or the initial actions of a suggested scene. */
  sceneInfo?: Partial<SceneInfo & SceneInfoFields> & { taskType?: number; tasks: TaskActuator[] }
  createSceneInfo?: SceneInfoFields & { recommId?: string }
}

/**
 * Rooms that a scene can belong to. The first entry stands for the whole house. Sub-rooms are left
 * out, except the one that the scene belongs to now.
 */
function useSceneRooms(present: string) {
  const roomlist = useAppSelector(({ devStore }) => devStore.roomlist)
  const floorlist = useAppSelector(({ devStore }) => devStore.floorlist)
  const rooms = roomlist.filter(({ isSub, zoneId }) => String(isSub) !== '1' || zoneId === present)
  return [
    { zoneId: '', name: lan_str('smart_public_room') },
    ...rooms.map((room) => ({
      zoneId: room.zoneId,
      name: withFloor(room.name, room, floorlist),
    })),
  ]
}

const contentOf = (list: ActionRow[]) => ({ triggers: [], actuators: actuatorsOf(list) })

/** Editor for scenes: name, icon, room and actions. */
export function SceneEditView({ route }: ScreenProps<'Smart_SceneEdit'>) {
  const { viewType, sceneInfo, createSceneInfo } = route.params ?? {}
  const stored = viewType === 'edit' && sceneInfo?.sceneId ? sceneInfo : undefined

  const { draft, edit, opened, isEdited } = useDraft(() => ({
    fields: {
      name: createSceneInfo?.sceneName ?? sceneInfo?.sceneName ?? '',
      icon: createSceneInfo?.sceneIcon ?? sceneInfo?.sceneIcon ?? 'scene_icon_01',
      zoneId: sceneInfo?.zoneId ?? '',
    },
    list: listOfTask(sceneInfo?.tasks ?? []),
  }))
  const { fields, list } = draft
  const change = (part: Partial<typeof fields>) => edit({ fields: { ...fields, ...part } })
  const [recommId] = useState(createSceneInfo?.recommId ?? sceneInfo?.recommId ?? '')
  // Result of the page on which the user changes name and icon. It can be opened from this editor.
  useResult(route, 'createSceneInfo', ({ sceneName: name, sceneIcon: icon }) =>
    change({ name, icon }),
  )

  const { habits } = useHabits()
  const rooms = useSceneRooms(opened.fields.zoneId)
  const roomWheel = useRef<WheelSheetControl>(null)
  const longest = useMaxNameLength()
  const { save, isSaving } = useTaskSaver('scene', {
    task: stored && storedScene(stored),
    content: contentOf(opened.list),
    entryFields: opened.fields,
  })
  useLeaveGuard(isEdited)
  const whenOnTop = useWhenOnTop()

  const room = rooms.find((one) => one.zoneId === fields.zoneId)

  async function finish() {
    if (!list.length) return UI.Toast(lan_str('smart_name_cannot_empty_3'), 3000, true)
    if (!isComplete(list)) return
    if (!fields.name) return UI.Toast(lan_str('smart_name_cannot_empty'), 3000, true)
    const isSaved =
      (stored && !isEdited) ||
      (await save(contentOf(list), fields, (present, { actuators }) => ({
        state: '0',
        type: sceneTypeOf(actuators),
        ...(stored ? preservedFields(present ?? asRecreated(stored)) : newScene(recommId, habits)),
      })))
    if (!isSaved) return
    whenOnTop(() =>
      leaveWithoutPrompt(() =>
        NavigationService.navigate('Smart_Main', { createReturn: 'SceneTask' }),
      ),
    )
  }

  return (
    <Page
      noScrollView
      title={lan_str('smart_edit_scenes')}
      headerEnd={
        <HeaderButton
          label={lan_str('mine_save')}
          disabled={isSaving}
          onPress={() => void finish()}
        />
      }
    >
      <SortableScrollView contentContainerStyle={styles.content}>
        <View style={styles.head}>
          <Pressable
            role="button"
            aria-label={lan_str('device_details_choose_icon')}
            onPress={() =>
              NavigationService.navigate('Smart_SceneEditInfo', {
                viewType: 'edit',
                sceneInfo: { sceneName: fields.name, sceneIcon: fields.icon },
              })
            }
          >
            <Image source={findPicture('sceneIcon', fields.icon)} style={styles.icon} />
          </Pressable>
          <View style={styles.name}>
            <View style={styles.line}>
              <TextInput
                isName
                aria-label={lan_str('mine_name')}
                value={fields.name}
                maxLength={longest}
                style={styles.input}
                onChangeText={(name) => change({ name })}
              />
              <Image source={ImageRegistry.common.scene_edit_name} style={styles.pencil} />
            </View>
            <Pressable
              role="button"
              style={styles.room}
              onPress={() =>
                roomWheel.current?.open({
                  title: lan_str('device_room_choose'),
                  rows: rooms.map(({ name }) => name),
                  start: room?.name,
                  onConfirm: (_, index) => change({ zoneId: rooms[index]?.zoneId ?? '' }),
                })
              }
            >
              <Text style={styles.roomName} numberOfLines={1}>
                {room?.name ?? lan_str('smart_public')}
              </Text>
              <RowArrow />
            </Pressable>
          </View>
        </View>
        <TaskActions kind="scene" list={list} onChange={(rows) => edit({ list: rows })} />
      </SortableScrollView>
      <WheelSheet ref={roomWheel} />
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { paddingBottom: Space.xxl },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.l,
    padding: Space.l,
    backgroundColor: Colors.white,
  },
  icon: { width: 64, height: 64, borderRadius: Space.l },
  name: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: Space.s },
  input: {
    ...Type.title,
    flex: 1,
    minWidth: 0,
    minHeight: Height.touch,
    borderBottomWidth: 1,
    textAlign: isRTL ? 'right' : 'left',
  },
  pencil: { width: 18, height: 18 },
  room: {
    minHeight: Height.touch,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.s,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: Colors.borderColor,
  },
  roomName: { ...Type.body, flex: 1, color: Colors.threeFsColor },
})
