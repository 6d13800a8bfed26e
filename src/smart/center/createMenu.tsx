import { useImperativeHandle, useRef, type Ref } from 'react'
import { StyleSheet } from 'react-native'

import { NavigationService } from '@/app/navigation'
import { isLoaded, store } from '@/app/store'
import { lan_str } from '@/i18n'
import {
  DropMenu,
  ImageRegistry,
  MenuEntry,
  Space,
  Text,
  Type,
  UI,
  type DropMenuControl,
} from '@/ui'

const { smart_add_scene, smart_add_task, smart_add_timer } = ImageRegistry.common

const choices = [
  {
    title: 'smart_scenes',
    hint: 'smart_scenes_hint',
    picture: smart_add_scene,
    open: () => NavigationService.navigate('Smart_SceneCreate'),
  },
  {
    title: 'device_timing',
    hint: 'smart_time_to',
    picture: smart_add_timer,
    open: () => NavigationService.navigate('Timer_TaskEdit', { viewType: 'create' }),
  },
  {
    title: 'smart_linkage',
    hint: 'smart_linkage_hint',
    picture: smart_add_task,
    open: () => NavigationService.navigate('Linkage_Task', { viewType: 'create' }),
  },
] as const

export type CreateMenuControl = Pick<DropMenuControl, 'open'>

/** Menu to create a scene, a timer or a routine. */
export function CreateMenu({ ref }: { ref: Ref<CreateMenuControl> }) {
  const menu = useRef<DropMenuControl>(null)
  useImperativeHandle(ref, () => ({
    open(button) {
      const state = store.getState()
      if (isLoaded(state) && !Object.keys(state.devStore.sevmap).length) {
        const confirmLabelText = lan_str('house_i_konw')
        return void UI.alert('', lan_str('smart_no_device'), { confirmLabelText })
      }
      menu.current?.open(button)
    },
  }))

  return (
    <DropMenu ref={menu} isAtEnd isDimmed minWidth={300}>
      <Text role="heading" style={styles.heading}>
        {lan_str('smart_create_smart')}
      </Text>
      {choices.map(({ title, hint, picture, open }) => (
        <MenuEntry
          key={title}
          label={lan_str(title)}
          hint={lan_str(hint)}
          picture={picture}
          onPress={open}
        />
      ))}
    </DropMenu>
  )
}

const styles = StyleSheet.create({
  heading: { ...Type.title, paddingHorizontal: Space.l, paddingVertical: Space.s },
})
