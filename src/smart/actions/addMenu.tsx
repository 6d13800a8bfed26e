/*
 * Menu whose entries each navigate to the picker for one kind of action. The parent opens it
 * through the ref and passes the pressed view, whose measured layout gives the position. What the
 * user picks doesn't come back through a callback here; instead, each picker is told the route of
 * the editor.
 */
import { useImperativeHandle, useRef, type Ref } from 'react'
import { type GestureResponderEvent, type ImageSourcePropType } from 'react-native'

import { NavigationService, type RouteName } from '@/app/navigation'
import { getlayout } from '@/app/utils/layout'
import { lan_str, type TextKey } from '@/i18n'
import { DropMenu, ImageRegistry, MenuEntry, type DropMenuControl } from '@/ui'

import { type ActionRow } from './rows'

export interface AddMenuControl {
  /** Opens the menu below the pressed view. */
  open(button: GestureResponderEvent['currentTarget']): void
}

interface AddMenuProps {
  ref: Ref<AddMenuControl>
  /** Route of the editor, to which the pickers return. */
  editor: string
  taskId?: string
  list: ActionRow[]
  /**
   * If false, the entry for scenes is left out.
   */
  hasScenes: boolean
}

interface Entry {
  picture: ImageSourcePropType
  label: TextKey
  route: RouteName
  params?: object
}

/** Menu to select what kind of action to add. */
export function AddMenu({ ref, editor, taskId, list, hasScenes }: AddMenuProps) {
  const menu = useRef<DropMenuControl>(null)
  useImperativeHandle(ref, () => ({
    // Measuring is asynchronous, so the menu opens a little after the press, and the `?.` covers a
    // menu that has been unmounted by then.
    async open(button) {
      menu.current?.open(await getlayout(button))
    },
  }))

  const { smart } = ImageRegistry
  // Tells the scene picker which scenes the list already contains. A scene that occurs twice is
  // listed twice.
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
  // Tests the route, not the position, so entries can be reordered freely. Routes also serve as
  // keys below and must be unique.
  const shown = entries.filter(({ route }) => hasScenes || route !== 'Timer_TaskAddScene')

  return (
    <DropMenu ref={menu}>
      {shown.map(({ picture, label, route, params }) => (
        <MenuEntry
          key={route}
          label={lan_str(label)}
          picture={picture}
          onPress={() => NavigationService.navigate(route, { editor, ...params })}
        />
      ))}
    </DropMenu>
  )
}
