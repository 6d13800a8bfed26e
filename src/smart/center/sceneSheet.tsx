import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { StyleSheet, View } from 'react-native'

import { devActions } from '@/app/actions'
import { NavigationService } from '@/app/navigation'
import { store, useAppSelector, type SceneInfo } from '@/app/store'
import { changeEntry, removeTask } from '@/app/tasks/saveTask'
import { showFailure } from '@/device'
import { lan_str, type TextKey } from '@/i18n'
import {
  Colors,
  Height,
  Pressable,
  Space,
  Text,
  TitledModalBox,
  Type,
  UI,
  type ModalControl,
} from '@/ui'

const TOO_MANY_FAVOURITES = -10200

const flipped = (mark: string | undefined) => (mark === '1' ? '0' : '1')

async function changeMarks(scene: Partial<SceneInfo>, marks: Partial<SceneInfo>) {
  const { status } = await changeEntry('scene', scene, marks)
  if (status === 0) UI.Toast(lan_str('smart_set_success'), 3000, true)
  else if (status === TOO_MANY_FAVOURITES)
    UI.Toast(lan_str('home_scenes_recommend_number'), 3000, true)
  else showFailure(status)
}

async function deleteScene({ sceneId }: SceneInfo) {
  const isSure = await UI.confirm({
    title: lan_str('smart_delete_scene_button'),
    bodyText: lan_str('smart_delete_scene'),
  })
  if (!isSure) return
  const status = await removeTask('scene', sceneId)
  if (status !== 0) return showFailure(status)
  UI.Toast(lan_str('smart_delete_scene_success'), 1000, true)
  store.dispatch(devActions.scene_delete_suc(sceneId))
}

export interface SceneSheetControl {
  open(scene: SceneInfo): void
}

interface SceneSheetProps {
  ref: Ref<SceneSheetControl>
  onEdit(scene: SceneInfo): void
}

/** Menu of a scene: edit, add to favourites, show in its room, sort, delete. */
export function SceneSheet({ ref, onEdit }: SceneSheetProps) {
  const sheet = useRef<ModalControl>(null)
  const [id, setId] = useState<string>()
  // Read from the store, since another user may change the scene while the sheet is open.
  const scene = useAppSelector(({ devStore }) =>
    devStore.scenelist.find(({ sceneId }) => sceneId === id),
  )
  useImperativeHandle(ref, () => ({
    open({ sceneId }) {
      setId(sceneId)
      sheet.current?.open()
    },
  }))

  const entry = (label: TextKey, onPress: (scene: SceneInfo) => void) => (
    <Pressable
      key={label}
      role="menuitem"
      style={({ pressed }) => [styles.entry, pressed && styles.pressed]}
      onPress={() => {
        sheet.current?.close()
        if (scene) onPress(scene)
      }}
    >
      <Text style={styles.label}>{lan_str(label)}</Text>
    </Pressable>
  )

  const isFavourite = scene?.favorites === '1'
  const isInRoom = scene?.zoneCtrl === '1'
  return (
    <TitledModalBox ref={sheet} needTitle needCloseBtn={false} titleStr={scene?.name}>
      <View role="menu" aria-label={scene?.name}>
        {entry('smart_edit_scenes', onEdit)}
        {entry(
          isFavourite ? 'smart_scenes_used_delete' : 'smart_scenes_used_add',
          ({ state: _, ...known }) =>
            void changeMarks(known, { favorites: flipped(known.favorites) }),
        )}
        {!!scene?.zoneId &&
          entry(
            isInRoom ? 'smart_scenes_space_delete' : 'smart_scenes_used_room',
            ({ state: _, favorites: __, ...known }) =>
              void changeMarks(known, { zoneCtrl: flipped(known.zoneCtrl) }),
          )}
        {entry('smart_sort_button', () => NavigationService.navigate('Smart_SceneSort'))}
        {entry('smart_delete_scene_button', (chosen) => void deleteScene(chosen))}
        <View style={styles.band} />
        <Pressable role="menuitem" style={styles.entry} onPress={() => sheet.current?.close()}>
          <Text style={[styles.label, styles.cancel]}>{lan_str('app_cancel')}</Text>
        </Pressable>
      </View>
    </TitledModalBox>
  )
}

const styles = StyleSheet.create({
  entry: {
    minHeight: Height.row,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: Colors.borderColor,
    paddingHorizontal: Space.l,
  },
  pressed: { backgroundColor: Colors.grayBgColor },
  label: { ...Type.row, textAlign: 'center' },
  cancel: { color: Colors.threeFsColor },
  band: { height: Space.s, backgroundColor: Colors.grayBgColor },
})
