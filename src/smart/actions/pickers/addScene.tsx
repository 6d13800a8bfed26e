import { useLayoutEffect, useState } from 'react'
import { Image, Pressable, StyleSheet, View } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { store, type SceneInfo } from '@/app/store'
import { lan_str } from '@/i18n'
import {
  Colors,
  EmptyState,
  findPicture,
  HeaderButton,
  ImageRegistry,
  Page,
  Radius,
  Space,
  Text,
  Type,
  UI,
} from '@/ui'

import { sceneGroups } from '../../center/sceneGroups'

import { pick } from './pick'

interface SceneChoiceProps {
  scene: SceneInfo
  isChosen: boolean
  onPress(): void
}

const SceneChoice = ({ scene: { name, icon }, isChosen, onPress }: SceneChoiceProps) => (
  <View style={styles.place}>
    <Pressable
      role="radio"
      aria-checked={isChosen}
      aria-label={name}
      style={[styles.scene, isChosen && styles.chosen]}
      onPress={onPress}
    >
      <Image source={findPicture('sceneIcon', icon)} style={styles.picture} />
      <Text style={styles.name} numberOfLines={2}>
        {name}
      </Text>
    </Pressable>
  </View>
)

/** One scene for the task to run; those that it runs already are refused. */
export function AddSceneView({ route: { params }, navigation }: ScreenProps<'Timer_TaskAddScene'>) {
  const { editor, sceneIds } = params
  const [groups] = useState(() => sceneGroups(store.getState().devStore))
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
      void UI.tell(lan_str('house_hint'), lan_str('smart_more_add_no'), button)
    } else pick(editor, [{ cellGroup: 'scene', sceneId }])
  }

  return (
    <Page
      title={lan_str('smart_choose_scenes')}
      isFixed={!groups.length}
      end={<HeaderButton label={lan_str('app_determine')} disabled={!sceneId} onPress={confirm} />}
    >
      {!groups.length && (
        <EmptyState
          picture={ImageRegistry.customize.common_no_scene}
          text={lan_str('smart_no_scenes')}
        />
      )}
      {groups.map(({ zoneId, title, scenes }) => (
        <View key={zoneId} role="radiogroup" aria-label={title} style={styles.group}>
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          <View style={styles.scenes}>
            {scenes.map((scene) => (
              <SceneChoice
                key={scene.sceneId}
                scene={scene}
                isChosen={scene.sceneId === sceneId}
                onPress={() => choose(scene.sceneId)}
              />
            ))}
          </View>
        </View>
      ))}
    </Page>
  )
}

const styles = StyleSheet.create({
  group: { paddingHorizontal: Space.m, paddingTop: Space.l },
  title: { ...Type.section, marginHorizontal: Space.xs, marginBottom: Space.xs },
  scenes: { flexDirection: 'row', flexWrap: 'wrap' },
  place: { width: '50%', padding: Space.xs },
  scene: {
    minHeight: 68,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.s,
    padding: Space.s,
    borderRadius: Radius.card,
    borderWidth: 2,
    borderColor: Colors.white,
    backgroundColor: Colors.white,
  },
  chosen: { borderColor: Colors.green },
  picture: { width: 44, height: 44 },
  name: { ...Type.body, flex: 1 },
})
