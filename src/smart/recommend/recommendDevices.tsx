/*
 * Lets the user tick devices for a suggested scene and saves the scene with one action per ticked
 * device. The route brings either the data of a new scene or an existing scene to edit. The saved
 * bedroom determines which devices are offered; from these and the ticks the selection is derived
 * at each render. `finish` turns it into actions, while `change` stores new habits and may reset
 * the ticks. If no bedroom is known once the habits have loaded, the sheet for it opens by itself.
 */
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { NavigationService, useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { useAppSelector, type SceneInfo, type SvcRecord } from '@/app/store'
import { type TaskActuator } from '@/app/tasks/types'
import { serviceIcon, ServiceLabel } from '@/device'
import { keyOf } from '@/device/picker'
import { comma, lan_str } from '@/i18n'
import {
  Button,
  Colors,
  Page,
  Pressable,
  Row,
  RowCheck,
  RowIcon,
  RowText,
  Section,
  Space,
  Text,
  Type,
  useTimer,
} from '@/ui'

import { type SceneInfoFields } from '../scene/sceneEdit'
import { preservedFields, asRecreated, newScene, storedScene } from '../scene/sceneEntry'
import { useHabits, type SceneRecommInfo } from '../scene/useHabits'
import { useTaskSaver } from '../useTaskSaver'

import { HabitsSheet, type HabitsSheetControl, type Step } from './habitsSheet'
import { recommendations, suitable } from './recommendations'

/**
 * `createSceneInfo` is for a new scene, `sceneInfo` for an existing one. If both are given, name
 * and id come from the former, but the page still saves as an edit.
 */
export interface RecommendDevicesParams {
  createSceneInfo?: SceneInfoFields & { recommId: string }
  viewType?: 'edit'
  sceneInfo?: SceneInfo & SceneInfoFields & { taskType: number; tasks: TaskActuator[] }
}

/**
 * Delay before the bedroom sheet opens by itself.
 */
const NO_BEDROOM_NOTICE = 1000

/**
 * Every device gets the same command without delay. `Number` is needed because the record's `ep`
 * is not typed as the number that the action takes.
 */
const actionOf = ({ devId, ep, svcId }: SvcRecord): TaskActuator => ({
  type: 1,
  actuator: { devId, delayTime: '0', endpoint: Number(ep), svcId, cmdId: '1', cmdValue: '' },
})

/**
 * Keys of the devices in a scene, such as "a1_2" for device "a1" and endpoint 2. The format has to
 * match that of `keyOf`, with whose results they are compared. Actions of other types are left
 * out.
 */
const keysIn = (tasks: TaskActuator[]) =>
  tasks.flatMap((one) => (one.type === 1 ? [`${one.actuator.devId}_${one.actuator.endpoint}`] : []))

/** Creates or edits a suggested scene: the user ticks the devices that it switches. */
export function RecommendDevicesView({ route }: ScreenProps<'Smart_SceneRecommTaskEdit'>) {
  const { createSceneInfo, sceneInfo } = route.params
  const { sceneName = '', sceneIcon = '' } = createSceneInfo ?? sceneInfo ?? {}
  // Made a string because the comparisons with the ids, such as '7', are strict.
  const recommId = String(createSceneInfo?.recommId ?? sceneInfo?.recommId ?? '')
  const detail = recommendations.find((one) => one.recommId === recommId)?.detail

  const sevmap = useAppSelector(({ devStore }) => devStore.sevmap)
  const { habits, isLoaded, bedroom, save: saveHabits } = useHabits()
  // Stays empty until the habits have loaded, as the choice of devices depends on the bedroom.
  const offered = isLoaded ? suitable(recommId, sevmap, habits.recommRoom) : []
  /**
   * Devices that the user has ticked; undefined before the first tap, while the default selection
   * is shown.
   */
  const [ticked, setTicked] = useState<string[]>()
  // Undefined for a new scene. An empty list still counts as stored, so an edited scene without
  // device actions starts with nothing ticked.
  const stored = sceneInfo && keysIn(sceneInfo.tasks)
  // Default selection: the devices already in an edited scene; for a new one, all that are offered
  // if the id is '7', otherwise none.
  const isFirst = (key: string) => (stored ? stored.includes(key) : recommId === '7')
  const keys = ticked ?? offered.map(keyOf).filter(isFirst)
  // A ticked key without an offered device drops out here, so it neither enables the button nor
  // ends up in the scene.
  const chosen = keys.flatMap((key) => offered.find((record) => keyOf(record) === key) ?? [])

  const sheet = useRef<HabitsSheetControl>(null)
  const notice = useTimer()
  const hasNoBedroom = isLoaded && !bedroom
  // Opens the bedroom step alone. Waiting for `isLoaded` keeps the sheet from appearing while the
  // bedroom is merely not known yet.
  useEffect(() => {
    if (hasNoBedroom) {
      notice.start(() => sheet.current?.open(habits, 'recommRoom'), NO_BEDROOM_NOTICE)
    }
  }, [habits, hasNoBedroom, notice])

  const entryFields = { name: sceneName, icon: sceneIcon }
  const { save, isSaving } = useTaskSaver('scene', {
    task: sceneInfo && storedScene(sceneInfo),
    content: { triggers: [], actuators: sceneInfo?.tasks ?? [] },
    entryFields,
  })
  const whenOnTop = useWhenOnTop()
  // Gets the full set of habits, even if the user changed just one. If saving fails, the ticks
  // stay as they are.
  async function change(next: SceneRecommInfo) {
    if (!(await saveHabits(next))) return
    // If the user has selected another bedroom, returns to the default selection: the devices
    // ticked so far are in the previous bedroom.
    const hasDefaultSelection = !!stored || recommId === '7'
    // `habits` is still the value from the render that created this function, so even after the
    // await it holds the previous bedroom. If only a time was changed, the rooms are equal and the
    // ticks are kept.
    if (hasDefaultSelection && next.recommRoom !== habits.recommRoom) setTicked(undefined)
  }

  // Builds all actions anew from the selection. The page is left only if saving succeeded,
  // otherwise the selection remains for another attempt.
  async function finish() {
    const content = { triggers: [], actuators: chosen.map(actionOf) }
    const isSaved = await save(content, entryFields, (present) => {
      // Spread first in both cases below, so fields of the same name from the scene take
      // precedence over these.
      const own = { state: '0', personal: '1', type: 1 }
      if (!sceneInfo) return { ...own, ...newScene(recommId, habits) }
      // Takes the other fields from `present` if there is one, otherwise from the scene in the
      // route. `favorites` and `zoneCtrl` are picked out so that they aren't passed on.
      const {
        favorites: _,
        zoneCtrl: __,
        ...preserved
      } = preservedFields(present ?? asRecreated(sceneInfo))
      return { ...own, ...preserved, zoneId: (present ?? sceneInfo).zoneId }
    })
    if (isSaved) whenOnTop(() => NavigationService.popToTop())
  }

  // Opens the sheet for a single habit and shows "--" as long as that habit has no text.
  const habitButton = (text: string, step: Step) => (
    <Pressable role="button" style={styles.habit} onPress={() => sheet.current?.open(habits, step)}>
      <Text style={styles.habitText}>{text || '--'}</Text>
    </Pressable>
  )

  // The times are cut to five characters for display: '07:00:00' becomes '07:00'.
  return (
    <Page
      title={sceneName || lan_str('smart_recommend_scenes')}
      foot={
        <Button
          label={lan_str('house_fulfill')}
          disabled={!chosen.length || isSaving}
          onPress={() => void finish()}
        />
      }
    >
      <View style={styles.band}>
        <View style={styles.line}>
          <Text style={styles.text}>{lan_str('smart_sleeping_room')}</Text>
          {habitButton(bedroom?.name ?? '', 'recommRoom')}
        </View>
        <View style={styles.line}>
          <Text style={styles.text}>{lan_str('smart_general')}</Text>
          {habitButton(habits.recommWakeup.slice(0, 5), 'recommWakeup')}
          <Text style={styles.text}>{lan_str('smart_get_up') + comma()}</Text>
          {habitButton(habits.recommSleep.slice(0, 5), 'recommSleep')}
          <Text style={styles.text}>{lan_str('smart_sleep_ing')}</Text>
        </View>
      </View>
      <Section>
        <Row>
          <RowText hint={detail && lan_str(detail)}>
            <Text style={styles.name}>{`${lan_str('smart_chose')}${sceneName}`}</Text>
          </RowText>
        </Row>
        {offered.map((record) => (
          <Row
            key={keyOf(record)}
            isChosen={keys.includes(keyOf(record))}
            onPress={() => {
              const key = keyOf(record)
              // The first tap starts from the default selection: if a and b are ticked by default,
              // tapping b stores [a]. Unticking everything stores an empty list, which isn't
              // undefined, so the defaults don't come back.
              setTicked(keys.includes(key) ? keys.filter((one) => one !== key) : [...keys, key])
            }}
          >
            <RowIcon source={serviceIcon(record)} />
            <ServiceLabel record={record} />
            <RowCheck />
          </Row>
        ))}
      </Section>
      <HabitsSheet ref={sheet} onDone={(next) => void change(next)} />
    </Page>
  )
}

const styles = StyleSheet.create({
  band: { gap: Space.xs, padding: Space.l, backgroundColor: Colors.greenGround },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: Space.xs },
  text: { ...Type.row, color: Colors.white },
  habit: { minHeight: 44, justifyContent: 'center' },
  habitText: {
    ...Type.row,
    fontWeight: '600',
    color: Colors.white,
    textDecorationLine: 'underline',
  },
  name: Type.section,
})
