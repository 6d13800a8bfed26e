import { useState } from 'react'
import { Image, Pressable, StyleSheet, View } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { useAppSelector, useService, type SceneInfo } from '@/app/store'
import { wholeNumber } from '@/app/store/values'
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
} from '@/ui'

import { bindScene } from './bind'
import { usePlaces } from './usePlaces'

export interface BindSceneParams {
  devId: string
  epNum: number
  svcId: string
  bindSceneId?: string
}

/** Scenes for everybody come first, then those of each room, all in their order. */
function useGroups() {
  const scenes = useAppSelector(({ devStore }) => devStore.scenelist)
  const rooms = useAppSelector(({ devStore }) => devStore.roomlist)
  const last = Number.MAX_SAFE_INTEGER
  const orderOf = (zone: string) =>
    zone ? wholeNumber(rooms.find(({ zoneId }) => zoneId === zone)?.num, last) : -1
  const zones = [...new Set(scenes.map(({ zoneId }) => zoneId || ''))]
  return zones
    .sort((a, b) => orderOf(a) - orderOf(b))
    .map((zone) => ({
      zone,
      scenes: scenes
        .filter(({ zoneId }) => (zoneId || '') === zone)
        .sort((a, b) => wholeNumber(a.num, last) - wholeNumber(b.num, last)),
    }))
}

interface CardProps {
  scene: SceneInfo
  isChosen: boolean
  onPress(): void
}

const SceneCard = ({ scene, isChosen, onPress }: CardProps) => (
  <Pressable
    role="radio"
    aria-checked={isChosen}
    style={[styles.card, isChosen && styles.chosen]}
    onPress={onPress}
  >
    <Image source={findPicture('sceneIcon', scene.icon)} style={styles.icon} />
    <View style={styles.texts}>
      <Text style={styles.name} numberOfLines={2}>
        {scene.name}
      </Text>
      {scene.state === '2' && <Text style={styles.state}>{lan_str('home_opened')}</Text>}
    </View>
  </Pressable>
)

/** Asks which scene a button is to run. */
export function BindScenePage({ route, navigation }: ScreenProps<'SubDev_bindScene'>) {
  const { devId, epNum, bindSceneId } = route.params
  const button = useService(devId, epNum)
  const groups = useGroups()
  const placeOf = usePlaces()
  const [picked, setPicked] = useState<SceneInfo>()
  const [isSaving, setSaving] = useState(false)
  const chosenId = picked?.sceneId ?? bindSceneId

  async function save() {
    if (!button || !picked) return
    setSaving(true)
    const isDone = await bindScene(button, picked)
    setSaving(false)
    if (isDone) navigation.goBack()
  }

  return (
    <Page
      title={lan_str('switch_chose_scenes')}
      end={
        <HeaderButton
          label={lan_str('app_determine')}
          disabled={!picked || isSaving}
          onPress={() => void save()}
        />
      }
      contentStyle={styles.content}
    >
      {groups.map(({ zone, scenes }) => (
        <View key={zone} role="radiogroup">
          <Text role="heading" style={styles.title}>
            {zone ? placeOf(zone) : lan_str('smart_public')}
          </Text>
          <View style={styles.cards}>
            {scenes.map((scene) => (
              <SceneCard
                key={scene.sceneId}
                scene={scene}
                isChosen={scene.sceneId === chosenId}
                onPress={() => setPicked(scene)}
              />
            ))}
          </View>
        </View>
      ))}
      {!groups.length && (
        <EmptyState
          picture={ImageRegistry.deviceIcon.icon_notDevice}
          text={lan_str('no_scene_tip')}
        />
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingHorizontal: Space.l },
  title: { ...Type.section, marginTop: Space.l, marginBottom: Space.m },
  cards: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: Space.m,
  },
  card: {
    width: '48.5%',
    minHeight: 68,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.s,
    padding: Space.m,
    borderWidth: 1,
    borderColor: Colors.clear,
    borderRadius: Radius.tile,
    backgroundColor: Colors.white,
  },
  chosen: { borderColor: Colors.green },
  icon: { width: 44, height: 44 },
  texts: { flex: 1, gap: Space.xs },
  name: { ...Type.body },
  state: { ...Type.small, color: Colors.greenText },
})
