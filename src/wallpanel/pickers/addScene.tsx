import { useState } from 'react'

import { type ScreenProps } from '@/app/navigation'
import { store } from '@/app/store'
import { sceneGroups } from '@/app/utils/sceneGroups'
import { SceneChoices } from '@/device/picker'
import { lan_str } from '@/i18n'
import { EmptyState, HeaderButton, ImageRegistry, Page } from '@/ui'

import { pick } from './pick'

/** One of the house's scenes for a panel. */
export function AddSceneView({ route: { params } }: ScreenProps<'VudavO_AddScene'>) {
  const [groups] = useState(() => sceneGroups(store.getState().devStore))
  const [sceneId, choose] = useState<string>()

  return (
    <Page
      title={lan_str('smart_choose_scenes')}
      isFixed={!groups.length}
      end={
        <HeaderButton
          label={lan_str('app_determine')}
          disabled={!sceneId}
          onPress={() => sceneId && pick(params.editor, [{ sceneId }])}
        />
      }
    >
      {!groups.length && (
        <EmptyState
          picture={ImageRegistry.deviceIcon.icon_notDevice}
          text={lan_str('no_scene_tip')}
        />
      )}
      <SceneChoices
        groups={groups}
        chosenId={sceneId}
        onChoose={(scene) => choose(scene.sceneId)}
      />
    </Page>
  )
}
