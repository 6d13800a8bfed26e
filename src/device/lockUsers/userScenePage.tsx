import { useState } from 'react'

import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { cachedSelector, useAppSelector } from '@/app/store'
import { lan_str } from '@/i18n'
import { EmptyState, HeaderButton, ImageRegistry, Page, useBusy } from '@/ui'

import { showRequestFailed } from '../commands'
import { SceneChoices } from '../picker'

import { setUserScene, type KeyUser } from './requests'

export interface UserSceneParams {
  devId: string
  epNum: number
  svcId: string
  bindSceneId?: string
  user: KeyUser
}

/** Only public scenes: a user of the lock may only run scenes that everybody in the house can see. */
const selectScenes = cachedSelector(({ devStore }) =>
  devStore.scenelist.filter(({ personal }) => String(personal) === '0'),
)

/** Page to select the scene that runs when a user opens the door. */
export function LockUserScenePage({ route, navigation }: ScreenProps<'LockUserBindScene'>) {
  const { devId, epNum: ep, bindSceneId, user } = route.params
  const scenes = useAppSelector(selectScenes)
  const [tapped, setTapped] = useState<string>()
  // Undefined if somebody has deleted the scene since it was selected.
  const picked = scenes.find(({ sceneId }) => sceneId === tapped)?.sceneId
  const [isBusy, run] = useBusy()
  const whenOnTop = useWhenOnTop()

  const save = () =>
    run(async () => {
      if (!picked) return
      if (await setUserScene({ devId, ep }, user, picked)) whenOnTop(navigation.goBack)
      else showRequestFailed()
    })

  return (
    <Page
      title={lan_str('switch_chose_scenes')}
      headerEnd={
        <HeaderButton
          label={lan_str('app_determine')}
          disabled={!picked || isBusy}
          onPress={() => void save()}
        />
      }
      contentStyle={{ flexGrow: 1 }}
    >
      {scenes.length ? (
        <SceneChoices
          groups={[{ zoneId: '', title: lan_str('smart_public'), scenes }]}
          chosenId={picked ?? bindSceneId}
          showsState
          onChoose={({ sceneId }) => setTapped(sceneId)}
        />
      ) : (
        <EmptyState
          picture={ImageRegistry.deviceIcon.icon_notDevice}
          text={lan_str('home_scenes_recommend_hint')}
        />
      )}
    </Page>
  )
}
