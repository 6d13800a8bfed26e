import { useCallback, useMemo, useRef } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppSelector, useHouse, type SceneInfo } from '@/app/store'
import { sceneGroups, type SceneGroup } from '@/app/utils/sceneGroups'
import { SceneRunCard } from '@/home'
import { lan_str } from '@/i18n'
import { ImageRegistry, LongList, Space, Text, Type } from '@/ui'
import { chunk } from '@/ui/chunk'

import { NoTasks } from './noTasks'
import { SceneSheet, type SceneSheetControl } from './sceneSheet'

const COLUMNS = 2

/** Line of the list: the name of a room, or scenes side by side. */
type Line = { title: string; scenes?: undefined } | { title?: undefined; scenes: SceneInfo[] }

const linesOf = (groups: SceneGroup[]): Line[] =>
  groups.flatMap(({ title, scenes }) => [
    { title },
    ...chunk(scenes, COLUMNS).map((line) => ({ scenes: line })),
  ])

/** Scenes by room: a tap runs one, a long press opens its menu. */
export function SceneTab({ onEdit }: { onEdit(scene: SceneInfo): void }) {
  const { mainGwId = '' } = useHouse()
  const scenelist = useAppSelector(({ devStore }) => devStore.scenelist)
  const roomlist = useAppSelector(({ devStore }) => devStore.roomlist)
  const floorlist = useAppSelector(({ devStore }) => devStore.floorlist)
  const lines = useMemo(
    () => linesOf(sceneGroups({ scenelist, roomlist, floorlist })),
    [scenelist, roomlist, floorlist],
  )
  const sheet = useRef<SceneSheetControl>(null)
  const offer = useCallback((scene: SceneInfo) => sheet.current?.open(scene), [])

  if (!scenelist.length) {
    const { common_no_scene } = ImageRegistry.customize
    return <NoTasks part="scenes" picture={common_no_scene} text={lan_str('smart_no_scenes')} />
  }
  return (
    <>
      <LongList
        data={lines}
        keyExtractor={({ scenes }, index) => scenes?.[0]?.sceneId ?? `title ${index}`}
        contentContainerStyle={styles.content}
        renderItem={({ item: { title, scenes } }) =>
          scenes ? (
            <View style={styles.cards}>
              {scenes.map((scene) => (
                <SceneRunCard
                  key={scene.sceneId}
                  curGwId={mainGwId}
                  sceneData={scene}
                  longPressItem={offer}
                />
              ))}
            </View>
          ) : (
            <Text role="heading" style={styles.title} numberOfLines={2}>
              {title}
            </Text>
          )
        }
      />
      <SceneSheet ref={sheet} onEdit={onEdit} />
    </>
  )
}

const GAP = 10

const styles = StyleSheet.create({
  content: { padding: GAP, paddingBottom: Space.xl },
  title: { ...Type.section, marginHorizontal: Space.xs, marginBottom: Space.s },
  cards: { flexDirection: 'row', gap: GAP, marginBottom: GAP },
})
