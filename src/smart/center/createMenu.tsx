import { useImperativeHandle, useRef, useState, type Ref } from 'react'
import { Image, Pressable, StyleSheet, View } from 'react-native'

import { NavigationService } from '@/app/navigation'
import { store } from '@/app/store'
import { type Layout } from '@/app/utils/layout'
import { lan_str } from '@/i18n'
import {
  Colors,
  DirectionSlideModal,
  ImageRegistry,
  Radius,
  Shadow,
  Space,
  Text,
  Type,
  UI,
  type ModalControl,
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

export interface CreateMenuControl {
  /** Under the button that was pressed. */
  open(button: Layout): void
}

/** Offers what the home can learn to do by itself. */
export function CreateMenu({ ref }: { ref: Ref<CreateMenuControl> }) {
  const menu = useRef<ModalControl>(null)
  const [top, setTop] = useState(0)
  useImperativeHandle(ref, () => ({
    open({ pageY, height }) {
      if (!Object.keys(store.getState().devStore.sevmap).length) {
        const confirmLabelText = lan_str('house_i_konw')
        return void UI.tell('', lan_str('smart_no_device'), { confirmLabelText })
      }
      setTop(pageY + height - 2)
      menu.current?.open()
    },
  }))

  return (
    <DirectionSlideModal ref={menu} offsetY={top} cancelable containerStyle={styles.place}>
      <View style={styles.box}>
        <Text role="heading" style={styles.heading}>
          {lan_str('smart_create_smart')}
        </Text>
        {choices.map(({ title, hint, picture, open }) => (
          <Pressable
            key={title}
            role="menuitem"
            aria-label={lan_str(title)}
            style={({ pressed }) => [styles.entry, pressed && styles.pressed]}
            onPress={() => {
              menu.current?.close()
              open()
            }}
          >
            <Image source={picture} style={styles.picture} resizeMode="contain" />
            <View style={styles.texts}>
              <Text style={styles.title}>{lan_str(title)}</Text>
              <Text style={styles.hint}>{lan_str(hint)}</Text>
            </View>
          </Pressable>
        ))}
      </View>
    </DirectionSlideModal>
  )
}

const styles = StyleSheet.create({
  place: {
    width: '100%',
    alignItems: 'flex-end',
    paddingHorizontal: 5,
    paddingBottom: Space.xl,
    pointerEvents: 'box-none',
  },
  box: {
    width: 300,
    paddingVertical: Space.m,
    borderRadius: Radius.card,
    backgroundColor: Colors.white,
    ...Shadow.menu,
  },
  heading: { ...Type.title, paddingHorizontal: Space.l, paddingVertical: Space.s },
  entry: {
    minHeight: 68,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.m,
    paddingHorizontal: Space.l,
  },
  pressed: { backgroundColor: Colors.grayBgColor },
  picture: { width: 40, height: 40 },
  texts: { flex: 1, alignItems: 'flex-start' },
  title: Type.row,
  hint: { ...Type.small, marginTop: 2, color: Colors.threeFsColor },
})
