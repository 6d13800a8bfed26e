import { useMemo, useRef } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { useAppSelector, useHouse, type SceneInfo } from '@/app/store'
import { sceneGroups } from '@/app/utils/sceneGroups'
import { SceneRunCard } from '@/home'
import { lan_str } from '@/i18n'
import { ImageRegistry, Space, Text, Type } from '@/ui'

import { NoTasks } from './noTasks'
import { SceneSheet, type SceneSheetControl } from './sceneSheet'

/** The scenes, room by room: a tap runs one, a long press offers the rest. */
export function SceneTab({ onEdit }: { onEdit(scene: SceneInfo): void }) {
  const { mainGwId = '' } = useHouse()
  const scenelist = useAppSelector(({ devStore }) => devStore.scenelist)
  const roomlist = useAppSelector(({ devStore }) => devStore.roomlist)
  const floorlist = useAppSelector(({ devStore }) => devStore.floorlist)
  const groups = useMemo(
    () => sceneGroups({ scenelist, roomlist, floorlist }),
    [scenelist, roomlist, floorlist],
  )
  const sheet = useRef<SceneSheetControl>(null)

  if (!scenelist.length) {
    const { common_no_scene } = ImageRegistry.customize
    return <NoTasks part="scenes" picture={common_no_scene} text={lan_str('smart_no_scenes')} />
  }
  return (
    <>
      <ScrollView contentContainerStyle={styles.content}>
        {groups.map(({ zoneId, title, scenes }) => (
          <View key={zoneId} style={styles.group}>
            <Text role="heading" style={styles.title} numberOfLines={2}>
              {title}
            </Text>
            <View style={styles.cards}>
              {scenes.map((scene) => (
                <SceneRunCard
                  key={scene.sceneId}
                  curGwId={mainGwId}
                  sceneData={scene}
                  longPressItem={(chosen) => sheet.current?.open(chosen)}
                />
              ))}
            </View>
          </View>
        ))}
      </ScrollView>
      <SceneSheet ref={sheet} onEdit={onEdit} />
    </>
  )
}

const GAP = 10

const styles = StyleSheet.create({
  content: { padding: GAP, paddingBottom: Space.xl },
  group: { marginBottom: Space.l },
  title: { ...Type.section, marginHorizontal: Space.xs, marginBottom: Space.s },
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP },
})
