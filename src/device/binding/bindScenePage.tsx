/*
 * Lets the user choose one scene for a wall button and binds it. A tap only changes local state;
 * the confirm button in the header sends the choice through bindScene, and the page goes back once
 * that call reports success. The scenes come from the store, so the choice is looked up again in
 * the current groups on each render.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'

import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { cachedSelector, useAppSelector, useService, type SceneInfo } from '@/app/store'
import { sceneGroups } from '@/app/utils/sceneGroups'
import { lan_str } from '@/i18n'
import { EmptyState, HeaderButton, ImageRegistry, Page, useBusy } from '@/ui'

import { SceneChoices } from '../picker'

import { bindScene } from './bind'

export interface BindSceneParams {
  devId: string
  epNum: number
  svcId: string
  bindSceneId?: string
}

const selectGroups = cachedSelector(({ devStore: { scenelist, roomlist, floorlist } }) =>
  sceneGroups({ scenelist, roomlist, floorlist }),
)

/** Page to select the scene that a wall button runs. */
export function BindScenePage({ route, navigation }: ScreenProps<'SubDev_bindScene'>) {
  const { devId, epNum, bindSceneId } = route.params
  const button = useService(devId, epNum)
  const groups = useAppSelector(selectGroups)
  const [tapped, setTapped] = useState<SceneInfo>()
  // Undefined if somebody has deleted the scene since it was selected.
  const picked = groups
    .flatMap(({ scenes }) => scenes)
    .find(({ sceneId }) => sceneId === tapped?.sceneId)
  const [isSaving, run] = useBusy()
  const whenOnTop = useWhenOnTop()
  // Until the user taps a scene, the one from the route is marked. With bindSceneId "7" and a tap
  // on "9", "9" is marked; if "9" is then deleted, the mark returns to "7" and the confirm button
  // is disabled, as it needs picked.
  const chosenId = picked?.sceneId ?? bindSceneId

  const save = () =>
    run(async () => {
      if (button && picked && (await bindScene(button, picked))) whenOnTop(navigation.goBack)
    })

  return (
    <Page
      title={lan_str('switch_chose_scenes')}
      headerEnd={
        <HeaderButton
          label={lan_str('app_determine')}
          disabled={!picked || isSaving}
          onPress={() => void save()}
        />
      }
      contentStyle={styles.content}
    >
      <SceneChoices groups={groups} chosenId={chosenId} showsState onChoose={setTapped} />
      {!groups.length && (
        <EmptyState
          picture={ImageRegistry.deviceIcon.icon_notDevice}
          text={lan_str('no_scene_tip')}
        />
      )}
    </Page>
  )
}

const styles = StyleSheet.create({ content: { flexGrow: 1 } })
