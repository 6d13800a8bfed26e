import { useLayoutEffect, useRef, useState } from 'react'
import { StyleSheet, View, type View as ViewType } from 'react-native'

import { devActions } from '@/app/actions'
import { requestHouseList } from '@/app/gateway/houseLists'
import { NavigationService, useIfOnTop, useResult, type ScreenProps } from '@/app/navigation'
import { store, useAppSelector, useHouse } from '@/app/store'
import { useHouseDay } from '@/device'
import { awaitSleep } from '@/app/utils/async'
import { getlayout } from '@/app/utils/layout'
import { lan_str, timerTimeText, scheduleDays, type TextKey } from '@/i18n'
import {
  Colors,
  ImageRegistry,
  PictureButton,
  Screen,
  Segments,
  Space,
  Text,
  Type,
  useBusy,
  LoadingView,
  UI,
} from '@/ui'

import { CreateMenu, type CreateMenuControl } from './createMenu'
import { editRoutine, editScene, editTimer, type Opening } from './openTask'
import { SceneTab } from './sceneTab'
import { TaskTab } from './taskTab'

const tabs: TextKey[] = ['smart_scenes', 'device_timing', 'smart_linkage']
/**
 * Values of the route parameter `createReturn`, in the order of the tabs. After a save, the editor
 * returns one of these values, and this page selects the tab of the saved task.
 */
const returns = ['SceneTask', 'TimeTask', 'LinkageTask'] as const
export type CreateReturn = (typeof returns)[number]

/** After this time (ms) the lists are shown again, even if the task is still loading. */
const LOADING_TIME = 5000

const { common_no_timeTask, common_no_linkage } = ImageRegistry.customize
const { dispatch } = store

function AddButton() {
  const button = useRef<ViewType>(null)
  const menu = useRef<CreateMenuControl>(null)
  return (
    <View ref={button} collapsable={false} style={styles.add}>
      <PictureButton
        label={lan_str('smart_create_smart')}
        picture={ImageRegistry.common.common_icon_add}
        onPress={() => void getlayout(button.current).then((frame) => menu.current?.open(frame))}
      />
      <CreateMenu ref={menu} />
    </View>
  )
}

/** Main tab for automation: scenes, timers and routines. */
export function SmartMainView({ route, navigation }: ScreenProps<'Smart_Main'>) {
  const { mainGwId = '' } = useHouse()
  const timers = useAppSelector(({ devStore }) => devStore.timeTaskList)
  const routines = useAppSelector(({ devStore }) => devStore.linkageTaskList)
  const [tab, setTab] = useState(0)
  const houseDay = useHouseDay()
  const [isOpening, run] = useBusy()
  const ifOnTop = useIfOnTop()
  /** The latest tap on a task, until the editor of that task opens. */
  const latestTap = useRef<{ item: unknown }>(undefined)

  useResult(route, 'createReturn', (kind) => setTab(returns.indexOf(kind)))
  useLayoutEffect(() => {
    navigation.setOptions({
      headerTitle: () => null,
      headerLeft: () => (
        <Text role="heading" style={styles.title}>
          {lan_str('smart_housekeeper')}
        </Text>
      ),
      headerRight: () => <AddButton />,
    })
  }, [navigation])

  /**
   * Loads a task and opens its editor. A loading view covers the lists meanwhile. If a slow gateway
   * replies later, the editor still opens, unless another page or another task is open by then.
   */
  const openEditor = <Item,>(edit: (item: Item, opening: Opening) => Promise<void>, item: Item) =>
    run(() => {
      const tap = { item }
      latestTap.current = tap
      const loaded = edit(item, {
        open: (editor, params) =>
          ifOnTop(() => {
            // If the user has tapped the same task again, the first reply opens it.
            if (latestTap.current?.item !== item) return
            latestTap.current = undefined
            // Closes the menu for new tasks, which the user may have opened meanwhile: it would
            // cover the editor.
            UI.closeModals()
            NavigationService.navigate(editor, params as never)
          }),
        showError: (text) =>
          ifOnTop(() => tap === latestTap.current && UI.Toast(lan_str(text), 3000, true)),
      })
      return Promise.race([loaded, awaitSleep(LOADING_TIME)])
    })

  return (
    <Screen style={styles.screen}>
      <Segments labels={tabs.map((key) => lan_str(key))} chosen={tab} onChoose={setTab} />

      <View style={styles.content}>
        {tab === 0 && <SceneTab onEdit={(item) => void openEditor(editScene, item)} />}
        {tab === 1 && (
          <TaskTab
            kind="timer"
            tasks={timers}
            idOf={({ iftttId }) => String(iftttId)}
            hintOf={({ triggers }) => {
              const when = triggers?.[0]?.trigger
              if (!when) return ''
              return [timerTimeText(when), scheduleDays(when, houseDay)].filter(Boolean).join(',  ')
            }}
            empty={{ picture: common_no_timeTask, text: lan_str('smart_no_timed_task') }}
            onOpen={(item) => void openEditor(editTimer, item)}
            onChanged={() => void requestHouseList('timers', mainGwId)}
            onDeleted={(id) => dispatch(devActions.time_task_delete_suc(id))}
          />
        )}
        {tab === 2 && (
          <TaskTab
            kind="routine"
            tasks={routines}
            idOf={({ programId }) => String(programId)}
            empty={{ picture: common_no_linkage, text: lan_str('smart_no_linkage_task') }}
            onOpen={(item) => void openEditor(editRoutine, item)}
            onChanged={(entry) => dispatch(devActions.linkage_task_update_suc(entry))}
            onDeleted={(id) => dispatch(devActions.linkage_task_delete_suc(id))}
          />
        )}
        {isOpening && <LoadingView style={styles.opening} />}
      </View>
    </Screen>
  )
}

const styles = StyleSheet.create({
  screen: { backgroundColor: Colors.grayBgColor },
  title: { ...Type.room, marginHorizontal: Space.l },
  add: { marginHorizontal: Space.s },
  content: { flex: 1 },
  opening: {
    ...StyleSheet.absoluteFill,
    backgroundColor: Colors.white,
  },
})
