import { useLayoutEffect, useState } from 'react'

import { type ScreenProps } from '@/app/navigation'
import { useHouseSnapshot } from '@/app/store'
import { sceneGroups } from '@/app/utils/sceneGroups'
import { SceneChoices } from '@/device/picker'
import { lan_str } from '@/i18n'
import { EmptyState, HeaderButton, ImageRegistry, Page, UI } from '@/ui'

import { pick } from './pick'

/** Picker for a scene that the task runs. Scenes that the task already contains are rejected. */
export function AddSceneView({ route: { params }, navigation }: ScreenProps<'Timer_TaskAddScene'>) {
  const { editor, sceneIds } = params
  const groups = sceneGroups(useHouseSnapshot())
  const [sceneId, choose] = useState<string>()

  useLayoutEffect(() => {
    navigation.setOptions({
      headerLeft: () => (
        <HeaderButton label={lan_str('app_cancel')} onPress={() => navigation.goBack()} />
      ),
    })
  }, [navigation])

  function confirm() {
    if (!sceneId) return
    if (sceneIds.includes(sceneId)) {
      const button = { confirmLabelText: lan_str('house_i_konw') }
      void UI.alert(lan_str('house_hint'), lan_str('smart_more_add_no'), button)
    } else pick(editor, [{ cellGroup: 'scene', sceneId }])
  }

  return (
    <Page
      title={lan_str('smart_choose_scenes')}
      noScrollView={!groups.length}
      headerEnd={
        <HeaderButton label={lan_str('app_determine')} disabled={!sceneId} onPress={confirm} />
      }
    >
      {!groups.length && (
        <EmptyState
          picture={ImageRegistry.customize.common_no_scene}
          text={lan_str('smart_no_scenes')}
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
