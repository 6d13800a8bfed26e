import { useRoute } from '@react-navigation/native'
import { useRef } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { isConnected, sendToGateway, houseCmd, NO_ANSWER } from '@/app/gateway/requests'
import { useResult } from '@/app/navigation'
import { showFailure } from '@/device'
import { lan_str } from '@/i18n'
import {
  Colors,
  Height,
  ImageRegistry,
  Pressable,
  Radius,
  Space,
  Text,
  Type,
  useDoubleTapGuard,
} from '@/ui'

import { insertByDelay, withPicked } from './actionList'
import { ActionListView } from './actionListView'
import { ActionSheet, type ActionSheetControl } from './actionSheet'
import { actuatorsOf } from './actuators'
import { AddMenu, type AddMenuControl } from './addMenu'
import { isComplete } from './completeness'
import { type ActionRow, type NewAction } from './rows'

/** Route parameters of all editors with `TaskActions`: the actions that a picker returns. */
export interface TakesActions {
  pickedActions?: NewAction[]
}

interface TaskActionsProps {
  /**
   * Kind of the edited task. The editor of a scene doesn't offer other scenes, as a scene can't run
   * them.
   */
  kind: 'scene' | 'timer' | 'routine'
  /**
   * Id of the edited timer or routine. It isn't offered as an action, as a task can't switch itself
   * on or off.
   */
  taskId?: string
  list: ActionRow[]
  onChange(list: ActionRow[]): void
}

/** Action list of a task's editor: test run, add, sort, edit. Must be inside a `SortableScrollView`. */
export function TaskActions({ kind, taskId, list, onChange }: TaskActionsProps) {
  const route = useRoute()
  const menu = useRef<AddMenuControl>(null)
  const sheet = useRef<ActionSheetControl>(null)
  const hasScenes = kind !== 'scene'
  const isRepeatedTap = useDoubleTapGuard()

  useResult(route as { params: TakesActions | undefined }, 'pickedActions', (picked) =>
    onChange(withPicked(list, picked)),
  )

  async function testRun() {
    if (isRepeatedTap() || !isComplete(list, kind === 'routine' ? kind : undefined)) return
    const actuators = actuatorsOf(list, hasScenes ? undefined : 'sceneTest')
    const items = actuators.map(({ type, actuator }) => ({ type, value: actuator }))
    const isLinked = isConnected()
    const [{ status }] = await sendToGateway(houseCmd('40', items))
    // The gateway may reply only after the last delay, or not at all: a timeout is no failure then.
    if (status < 0 && !(isLinked && status === NO_ANSWER)) showFailure(status)
  }

  return (
    <>
      <View style={styles.band}>
        <Text role="heading" style={styles.title}>
          {lan_str('smart_performing_tasks')}
          {!!list.length && ` (${list.length})`}
        </Text>
        <Pressable
          role="button"
          disabled={!list.length}
          hitSlop={6}
          style={({ pressed }) => [styles.test, (pressed || !list.length) && styles.faint]}
          onPress={() => void testRun()}
        >
          <Text style={styles.testText}>{lan_str('smart_test_execute')}</Text>
        </Pressable>
      </View>
      <Pressable
        role="button"
        style={({ pressed }) => [styles.add, pressed && styles.faint]}
        onPress={({ currentTarget }) => menu.current?.open(currentTarget)}
      >
        <Image source={ImageRegistry.smart.smart_trigger_add} style={styles.plus} />
        <Text style={styles.addText}>
          {lan_str(hasScenes ? 'smart_add_scenes_device' : 'device_add')}
        </Text>
      </Pressable>
      {list.length ? (
        <ActionListView
          list={list}
          onChange={onChange}
          onOpen={(row) => sheet.current?.open(row)}
        />
      ) : (
        <View style={styles.empty}>
          <Text style={styles.hint}>{lan_str('smart_no_task')}</Text>
          <Text style={styles.hint}>
            {lan_str(hasScenes ? 'smart_add_task' : 'smart_add_device')}
          </Text>
        </View>
      )}
      <AddMenu ref={menu} editor={route.name} taskId={taskId} list={list} hasScenes={hasScenes} />
      <ActionSheet ref={sheet} onSave={(row) => onChange(insertByDelay(list, row))} />
    </>
  )
}

const styles = StyleSheet.create({
  band: {
    minHeight: Height.touch,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.m,
    paddingHorizontal: Space.l,
    paddingVertical: Space.s,
    backgroundColor: Colors.greenGround,
  },
  title: { ...Type.row, flex: 1, color: Colors.white },
  test: {
    minHeight: 32,
    justifyContent: 'center',
    paddingHorizontal: Space.m,
    borderRadius: Radius.pill,
    backgroundColor: Colors.white,
  },
  testText: { ...Type.body, color: Colors.greenText },
  faint: { opacity: 0.5 },
  add: {
    minHeight: Height.row,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.m,
    paddingHorizontal: Space.l,
    backgroundColor: Colors.white,
  },
  plus: { width: 24, height: 24 },
  addText: Type.row,
  empty: { alignItems: 'center', gap: Space.xs, padding: Space.xxl },
  hint: { ...Type.body, color: Colors.threeFsColor },
})
