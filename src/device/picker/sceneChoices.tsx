/*
 * Renders each group as a titled block of wrapping cells, where a press reports the scene through
 * `onChoose`. No selection is kept here: the highlight follows `chosenId`, so the caller has to
 * update it for a press to show. Whether `chosenId` is an array also decides the accessibility
 * roles: radio buttons for one scene, checkboxes for several.
 */
import { StyleSheet, View } from 'react-native'

import { type SceneInfo } from '@/app/store'
import { type SceneGroup } from '@/app/utils/sceneGroups'
import { lan_str } from '@/i18n'
import {
  Colors,
  findPicture,
  ImageRegistry,
  Picture,
  Pressable,
  Radius,
  Space,
  Text,
  Type,
} from '@/ui'

interface SceneChoicesProps {
  groups: SceneGroup[]
  /** An array if several scenes can be selected. */
  chosenId: string | string[] | undefined
  /**
   * The cell width is 100 divided by this, so 3 gives about 33.3% and the fourth scene wraps to a
   * new line.
   */
  perRow?: 2 | 3
  /** Also shows which scenes are on. */
  showsState?: boolean
  onChoose(scene: SceneInfo): void
}

/** Scenes of the house, grouped by room, to select one or several. */
export function SceneChoices(props: SceneChoicesProps) {
  const { groups, chosenId, perRow = 2, showsState, onChoose } = props
  // With `showsState`, state '2' adds a text to a scene of any type, but the corner badge is
  // limited to type 1, with the open icon for '2' and the close icon otherwise.
  const { icon_smart_open, icon_smart_close } = ImageRegistry.customize
  // An empty array still means several, so pass `[]` rather than undefined when nothing is
  // selected yet.
  const isOneOf = !Array.isArray(chosenId)
  // `flat` lets one id and an array share this check; undefined becomes `[undefined]`, which
  // matches no scene id.
  const isChosen = ({ sceneId }: SceneInfo) => [chosenId].flat().includes(sceneId)
  return groups.map(({ zoneId, title, scenes }) => (
    <View
      key={zoneId}
      role={isOneOf ? 'radiogroup' : 'group'}
      aria-label={title}
      style={styles.group}
    >
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <View style={styles.scenes}>
        {scenes.map((scene) => (
          <View key={scene.sceneId} style={[styles.cell, { width: `${100 / perRow}%` }]}>
            <Pressable
              role={isOneOf ? 'radio' : 'checkbox'}
              aria-checked={isChosen(scene)}
              aria-label={scene.name}
              style={[styles.scene, isChosen(scene) && styles.chosen]}
              onPress={() => onChoose(scene)}
            >
              <Picture source={findPicture('sceneIcon', scene.icon)} style={styles.picture} />
              <View style={styles.texts}>
                <Text style={Type.body} numberOfLines={2}>
                  {scene.name}
                </Text>
                {showsState && scene.state === '2' && (
                  <Text style={styles.state}>{lan_str('home_opened')}</Text>
                )}
              </View>
              {showsState && Number(scene.type) === 1 && (
                <Picture
                  source={scene.state === '2' ? icon_smart_open : icon_smart_close}
                  style={styles.badge}
                />
              )}
            </Pressable>
          </View>
        ))}
      </View>
    </View>
  ))
}

/**
 * A scene has a white border of the same width before it is chosen, so choosing changes only the
 * colour and nothing shifts.
 */
const styles = StyleSheet.create({
  group: { paddingHorizontal: Space.m, paddingTop: Space.l },
  title: { ...Type.section, marginHorizontal: Space.xs, marginBottom: Space.xs },
  scenes: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { padding: Space.xs },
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
  texts: { flex: 1, gap: Space.xs },
  badge: { position: 'absolute', top: Space.xs, end: Space.xs, width: 16, height: 16 },
  state: { ...Type.small, color: Colors.greenText },
})
