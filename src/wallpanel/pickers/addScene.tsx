import { useState } from 'react'

import { type ScreenProps } from '@/app/navigation'
import { useHouseSnapshot } from '@/app/store'
import { sceneGroups } from '@/app/utils/sceneGroups'
import { SceneChoices } from '@/device/picker'
import { lan_str } from '@/i18n'
import { EmptyState, HeaderButton, ImageRegistry, Page, UI } from '@/ui'

import { returnPicked } from './pick'

interface AddSceneProps extends ScreenProps<'VudavO_AddScene'> {
  perRow?: 2 | 3
}

/** Picker for scenes to show on a panel: a single scene, or several if `most` is given. */
export function AddSceneView({ route: { params }, perRow }: AddSceneProps) {
  const groups = sceneGroups(useHouseSnapshot())
  const { editor, most } = params
  const [chosen, choose] = useState<string[]>([])

  function press(sceneId: string) {
    if (!most) return choose([sceneId])
    if (chosen.includes(sceneId)) return choose(chosen.filter((one) => one !== sceneId))
    if (chosen.length >= most.count) return UI.Toast(most.text, 3000, true, 'bottom')
    choose([...chosen, sceneId])
  }

  return (
    <Page
      title={lan_str('smart_choose_scenes')}
      noScrollView={!groups.length}
      headerEnd={
        <HeaderButton
          label={lan_str('app_determine')}
          disabled={!chosen.length}
          onPress={() =>
            returnPicked(
              editor,
              chosen.map((sceneId) => ({ sceneId })),
            )
          }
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
        perRow={perRow}
        chosenId={most ? chosen : chosen[0]}
        onChoose={(scene) => press(scene.sceneId)}
      />
    </Page>
  )
}
