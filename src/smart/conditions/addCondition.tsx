import { useRef, useState } from 'react'
import { Image, Pressable, StyleSheet, View } from 'react-native'

import { NavigationService } from '@/app/navigation'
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

import { type ConditionTarget } from './conditionPicker'

interface AddConditionProps {
  target: ConditionTarget
  /** Says what a condition is, as long as there is none. */
  isFirst: boolean
  /** Where windows are conditions like others. */
  onTime?(): void
}

/** Offers the kinds of conditions that an editor takes. */
export function AddCondition({ target, isFirst, onTime }: AddConditionProps) {
  const menu = useRef<ModalControl>(null)
  const [top, setTop] = useState(0)
  const entries: [TextKey, () => void][] = [
    [
      'smart_add_programmer_add_device_condition',
      () => NavigationService.navigate('Linkage_TriggerTask', target),
    ],
    ...(onTime
      ? [['smart_add_programmer_add_time_condition', onTime] as [TextKey, () => void]]
      : []),
    ['device_smart_add_other', () => NavigationService.navigate('Linkage_SecuritySet', target)],
  ]

  return (
    <>
      <Pressable
        role="button"
        aria-label={lan_str('smart_add_condition')}
        style={({ pressed }) => [styles.add, pressed && styles.pressed]}
        onPress={({ currentTarget }) =>
          void getlayout(currentTarget).then(({ pageY, height }) => {
            setTop(pageY + height - 2)
            menu.current?.open()
          })
        }
      >
        {isFirst && <Image source={ImageRegistry.smart.smart_trigger_add} style={styles.plus} />}
        <View style={styles.texts}>
          <Text style={isFirst ? styles.text : styles.more}>{lan_str('smart_add_condition')}</Text>
          {isFirst && <Text style={styles.hint}>{lan_str('smart_edit_linkage_for_example')}</Text>}
        </View>
      </Pressable>
      <DirectionSlideModal
        ref={menu}
        offsetY={top}
        backdropColor={Colors.clear}
        cancelable
        containerStyle={styles.place}
      >
        <View style={styles.box}>
          {entries.map(([label, open]) => (
            <Pressable
              key={label}
              role="menuitem"
              style={({ pressed }) => [styles.entry, pressed && styles.pressed]}
              onPress={() => {
                menu.current?.close()
                open()
              }}
            >
              <Text style={styles.text}>{lan_str(label)}</Text>
            </Pressable>
          ))}
        </View>
      </DirectionSlideModal>
    </>
  )
}

const styles = StyleSheet.create({
  add: {
    minHeight: Height.row,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.m,
    paddingHorizontal: Space.l,
    backgroundColor: Colors.white,
  },
  pressed: { backgroundColor: Colors.grayBgColor },
  plus: { width: 24, height: 24 },
  texts: { flex: 1, paddingVertical: Space.s },
  text: Type.row,
  more: { ...Type.body, color: Colors.greenText, textAlign: 'center' },
  hint: { ...Type.small, marginTop: 2, color: Colors.threeFsColor },
  place: { paddingHorizontal: Space.l, paddingBottom: Space.xl },
  box: {
    minWidth: 240,
    paddingVertical: Space.xs,
    borderRadius: Radius.tile,
    backgroundColor: Colors.white,
    ...Shadow.menu,
  },
  entry: { minHeight: Height.button, justifyContent: 'center', paddingHorizontal: Space.l },
})
