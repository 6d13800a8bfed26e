import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import {
  Image,
  Pressable,
  StyleSheet,
  View,
  type GestureResponderEvent,
  type ImageSourcePropType,
} from 'react-native'

import { NavigationService, type RouteName } from '@/app/navigation'
import { getlayout } from '@/app/utils/layout'
import { lan_str, type TextKey } from '@/i18n'
import {
  Colors,
  DirectionSlideModal,
  Height,
  ImageRegistry,
  Radius,
  Shadow,
  Space,
  Text,
  Type,
  type ModalControl,
} from '@/ui'

import { type ActionRow } from './rows'

export interface AddMenuControl {
  /** Drops down from the pressed view. */
  open(button: GestureResponderEvent['currentTarget']): void
}

interface AddMenuProps {
  ref: Ref<AddMenuControl>
  /** The route to which the pickers return. */
  editor: string
  taskId?: string
  list: ActionRow[]
  hasScenes: boolean
}

interface Entry {
  picture: ImageSourcePropType
  label: TextKey
  route: RouteName
  params?: object
}

/** Asks what kind of action is to be added. */
export function AddMenu({ ref, editor, taskId, list, hasScenes }: AddMenuProps) {
  const menu = useRef<ModalControl>(null)
  const [top, setTop] = useState(0)
  useImperativeHandle(ref, () => ({
    async open(button) {
      const { pageY, height } = await getlayout(button)
      setTop(pageY + height - 2)
      menu.current?.open()
    },
  }))

  const { smart } = ImageRegistry
  const sceneIds = list.flatMap((row) => (row.cellGroup === 'scene' ? [row.sceneId] : []))
  const entries: Entry[] = [
    { picture: smart.smart_add_device_icon, label: 'device_add', route: 'Smart_SceneAddTask' },
    {
      picture: smart.smart_add_scene_icon,
      label: 'smart_add_scenes',
      route: 'Timer_TaskAddScene',
      params: { sceneIds },
    },
    {
      picture: smart.smart_add_task_icon,
      label: 'smart_add_advanced',
      route: 'Smart_Switch_Task',
      params: { taskId },
    },
  ]
  const shown = entries.filter(({ route }) => hasScenes || route !== 'Timer_TaskAddScene')

  return (
    <DirectionSlideModal
      ref={menu}
      offsetY={top}
      backdropColor={Colors.clear}
      cancelable
      containerStyle={styles.place}
    >
      <View style={styles.box}>
        {shown.map(({ picture, label, route, params }) => (
          <Pressable
            key={route}
            role="menuitem"
            style={({ pressed }) => [styles.entry, pressed && styles.pressed]}
            onPress={() => {
              menu.current?.close()
              NavigationService.navigate(route, { editor, ...params })
            }}
          >
            <Image source={picture} style={styles.picture} />
            <Text style={styles.label}>{lan_str(label)}</Text>
          </Pressable>
        ))}
      </View>
    </DirectionSlideModal>
  )
}

const styles = StyleSheet.create({
  // The room around the menu is for its shadow.
  place: { paddingHorizontal: Space.l, paddingBottom: Space.xl },
  box: {
    minWidth: 220,
    paddingVertical: Space.xs,
    borderRadius: Radius.tile,
    backgroundColor: Colors.white,
    ...Shadow.menu,
  },
  entry: {
    minHeight: Height.button,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.m,
    paddingHorizontal: Space.l,
  },
  pressed: { backgroundColor: Colors.grayBgColor },
  picture: { width: 24, height: 24 },
  label: Type.row,
})
