/*
 * Shows one of three things: placeholders until the scenes have arrived, the suggested scenes, or
 * examples if there is nothing to suggest. The scenes and user id from the store and the current
 * minute go through `getRecommScenelist`, so the suggestions can change with the time of day.
 */
import { useMemo } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppSelector, useIsLoaded, useHouse, type SceneInfo } from '@/app/store'
import { lan_str, type TextKey } from '@/i18n'
import { Radius, UI } from '@/ui'

import { minuteOfDay, useClock } from '../clock'
import { Heading } from '../heading'

import { getRecommScenelist } from './recommended'
import { SceneRunCard, useSceneCardSize } from './sceneRunCard'

/** Example scenes, shown while the house has none to suggest. */
const examples: [sceneId: string, icon: string, name: TextKey][] = [
  ['01', 'scene_icon_01', 'smart_go_home'],
  ['02', 'scene_icon_02', 'smart_leave_home'],
  ['03', 'scene_icon_13', 'smart_night_light'],
  ['04', 'scene_icon_14', 'smart_go_toilet'],
]

/**
 * Built once on import, so the examples keep their identity and the memoised `SceneRunCard` can
 * skip needless renders.
 */
const exampleScenes = examples.map(([sceneId, icon, name]): SceneInfo => ({
  sceneId,
  icon,
  name: lan_str(name),
  num: '',
  favorites: '',
}))

const askForScenes = () => UI.Toast(lan_str('home_scenes_recommend_hint'))

/** Section of the home screen with up to four suggested scenes. */
export function RecommendedScenes() {
  const { mainGwId = '', gwState } = useHouse()
  const scenes = useAppSelector(({ devStore }) => devStore.scenelist)
  const userId = useAppSelector(({ userStore }) => userStore.userinfo.uid)
  const minute = useClock(minuteOfDay)
  const hasArrived = useIsLoaded(scenes.length > 0 || gwState === '0', 'scenes')
  const size = useSceneCardSize()
  // `getRecommScenelist` sorts filtered copies, so the store's list keeps its order.
  const offered = useMemo(
    () => getRecommScenelist(scenes, minute, userId),
    [scenes, minute, userId],
  )

  // Passing `askForScenes` also marks a card as an example: a tap then shows the hint, and the
  // gateway's error is suppressed.
  return (
    <View>
      <View style={styles.title}>
        <Heading>{lan_str('home_scenes_recommend')}</Heading>
      </View>
      <View style={styles.cards}>
        {!hasArrived && examples.map(([id]) => <View key={id} style={[styles.waiting, size]} />)}
        {hasArrived &&
          (offered.length ? offered : exampleScenes).map((scene) => (
            <SceneRunCard
              key={scene.sceneId}
              curGwId={mainGwId}
              sceneData={scene}
              onClickItem={offered.length ? undefined : askForScenes}
            />
          ))}
      </View>
    </View>
  )
}

/**
 * The gap of 10 must match the margin used by `useSceneCardSize`. In a frame 390 wide, a card is
 * (390 - 30) / 2 = 180 wide, so two cards and the gap take 370 and leave 10 at each side.
 */
const styles = StyleSheet.create({
  title: { paddingTop: 18, paddingBottom: 10 },
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  waiting: { borderRadius: Radius.card, backgroundColor: 'rgba(255,255,255,0.6)' },
})
