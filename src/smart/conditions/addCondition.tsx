import { useRef } from 'react'
import { Image, Pressable, StyleSheet, View } from 'react-native'

import { NavigationService } from '@/app/navigation'
import { getlayout } from '@/app/utils/layout'
import { lan_str, type TextKey } from '@/i18n'
import {
  Colors,
  DropMenu,
  Height,
  ImageRegistry,
  MenuEntry,
  Space,
  Text,
  Type,
  type DropMenuControl,
} from '@/ui'

import { type ConditionTarget } from './conditionPicker'

interface AddConditionProps {
  target: ConditionTarget
  /** Whether the task has no conditions yet. The button then shows an example. */
  isFirst: boolean
  /** Adds a time window; defined only for editors that treat time windows as conditions. */
  onTime?(): void
}

/** Button that opens a menu with the kinds of conditions that an editor supports. */
export function AddCondition({ target, isFirst, onTime }: AddConditionProps) {
  const menu = useRef<DropMenuControl>(null)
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
          void getlayout(currentTarget).then((button) => menu.current?.open(button))
        }
      >
        {isFirst && <Image source={ImageRegistry.smart.smart_trigger_add} style={styles.plus} />}
        <View style={styles.texts}>
          <Text style={isFirst ? styles.text : styles.more}>{lan_str('smart_add_condition')}</Text>
          {isFirst && <Text style={styles.hint}>{lan_str('smart_edit_linkage_for_example')}</Text>}
        </View>
      </Pressable>
      <DropMenu ref={menu} minWidth={240}>
        {entries.map(([label, open]) => (
          <MenuEntry key={label} label={lan_str(label)} onPress={open} />
        ))}
      </DropMenu>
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
})
