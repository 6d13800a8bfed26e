/*
 * Lists the suggested scenes and starts the creation of the one that the user taps. If the habits
 * are complete, `choose` goes straight to `begin`, which navigates to one of two editors.
 * Otherwise it remembers the suggestion and opens the habits sheet; `begin` then runs after the
 * habits have been saved.
 */
import { useRef, useState } from 'react'
import { ActivityIndicator, Image, StyleSheet, View } from 'react-native'

import { NavigationService, useIfOnTop } from '@/app/navigation'
import { store } from '@/app/store'
import { lan_str } from '@/i18n'
import { Colors, findPicture, Page, Pressable, Radius, Space, Text, Type } from '@/ui'

import { useHabits } from '../scene/useHabits'

import { HabitsSheet, type HabitsSheetControl } from './habitsSheet'
import {
  isForEditor,
  isMade,
  leavingActions,
  recommendations,
  type Recommendation,
} from './recommendations'

/**
 * Hands the suggestion to the editor that suits it: the page for ticking devices, or the general
 * scene editor with a list of tasks. The name is translated here, so the new scene gets its name
 * in the current language.
 */
function begin(recommendation: Recommendation) {
  const { recommId, name, icon: sceneIcon } = recommendation
  const createSceneInfo = { recommId, sceneName: lan_str(name), sceneIcon }
  if (!isForEditor(recommendation)) {
    return NavigationService.navigate('Smart_SceneRecommTaskEdit', { createSceneInfo })
  }
  // Only suggestion '2' comes with prepared actions. The devices are read from the store at the
  // time of the tap; other suggestions start with an empty list.
  const tasks = recommId === '2' ? leavingActions(store.getState().devStore.sevmap) : []
  NavigationService.navigate('Smart_SceneEdit', { createSceneInfo, sceneInfo: { tasks } })
}

/** Page with the scenes that the app suggests, those not created yet first. */
export function RecommendationsView() {
  const { habits, isFetched, isComplete, save: saveHabits } = useHabits()
  // Computed once, when the page mounts. The cards therefore neither change places nor switch to
  // created while the page stays mounted.
  const [cards] = useState(() => {
    const { devStore, userStore } = store.getState()
    const all = recommendations.map((one) => ({
      ...one,
      isMade: isMade(one, devStore.scenelist, userStore.userinfo.uid),
    }))
    // Both groups keep the order of `recommendations`: if the first and third of four have been
    // created, the cards appear as 2, 4, 1, 3.
    return [...all.filter((one) => !one.isMade), ...all.filter((one) => one.isMade)]
  })
  const sheet = useRef<HabitsSheetControl>(null)
  const ifOnTop = useIfOnTop()
  // Suggestion to continue with after the sheet. It is a ref because nothing on the page displays
  // it, so a change needs no render.
  const pending = useRef<Recommendation>(undefined)

  function choose(recommendation: Recommendation) {
    // Complete habits need no questions, so the sheet is skipped.
    if (isComplete) return begin(recommendation)
    // Overwrites a suggestion left from a sheet that was closed without finishing, so `onDone`
    // continues with the latest tap.
    pending.current = recommendation
    sheet.current?.open(habits)
  }

  // Cards appear only once the habits have been fetched, so `choose` can't run before `isComplete`
  // is based on them. Cards of created scenes are disabled and can't start a second creation.
  return (
    <Page title={lan_str('smart_scenes_recommend')} contentStyle={styles.content}>
      {!isFetched && (
        <ActivityIndicator aria-label={lan_str('smart_loading')} color={Colors.green} />
      )}
      {isFetched &&
        cards.map((card) => (
          <Pressable
            key={card.recommId}
            role="button"
            disabled={card.isMade}
            style={styles.card}
            onPress={() => choose(card)}
          >
            <Image
              source={findPicture('sceneIcon', card.icon)}
              style={[styles.icon, card.isMade && styles.faint]}
            />
            <View style={styles.texts}>
              <View style={styles.line}>
                <Text
                  style={[styles.name, { color: card.isMade ? Colors.fourFsColor : card.color }]}
                >
                  {lan_str(card.name)}
                </Text>
                <Text style={[styles.tag, card.isMade && styles.made]}>
                  {lan_str(card.isMade ? 'smart_have_create' : 'house_go_to_create')}
                </Text>
              </View>
              <Text style={styles.detail}>{lan_str(card.detail)}</Text>
            </View>
          </Pressable>
        ))}
      <HabitsSheet
        ref={sheet}
        onDone={(next) =>
          void saveHabits(next).then((isSaved) => {
            // Read after saving has finished. If it failed, or the user has moved on to another
            // page, no editor opens.
            const chosen = pending.current
            if (isSaved && chosen) ifOnTop(() => begin(chosen))
          })
        }
      />
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { gap: Space.m, padding: Space.m },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.m,
    borderRadius: Radius.card,
    padding: Space.l,
    backgroundColor: Colors.white,
  },
  icon: { width: 50, height: 50, borderRadius: Radius.tile },
  faint: { opacity: 0.5 },
  texts: { flex: 1, gap: Space.xs },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  name: { ...Type.section, flexShrink: 1 },
  tag: { ...Type.small, color: Colors.greenText },
  made: { color: Colors.threeFsColor },
  detail: { ...Type.hint, color: Colors.threeFsColor },
})
