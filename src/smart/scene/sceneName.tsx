import { useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { useMaxNameLength } from '@/app/utils/maxNameLength'
import { lan_str, type TextKey } from '@/i18n'
import {
  Button,
  Colors,
  findPicture,
  ImageRegistry,
  Page,
  PagedGridView,
  Space,
  TextInput,
  twoDigits,
  Type,
  useFrame,
} from '@/ui'

import { type SceneInfoFields } from './sceneEdit'

/** Default names for the scene icons, in the order of their numbers. */
const presets: TextKey[] = [
  'smart_go_home',
  'smart_leave_home',
  'scene_all_open',
  'scene_all_close',
  'smart_public_area',
  'scene_eat',
  'scene_guest',
  'scene_get_up',
  'device_sleep',
  'scene_curtain_open',
  'scene_back_room',
  'scene_out_room',
  'scene_get_up_02',
  'smart_go_toilet',
  'smart_bedroom',
  'scene_fortify',
  'scene_disarm',
  'scene_air_conditioning',
  'scene_tv',
  'scene_music_2',
  'scene_dehumidification',
  'scene_humidification',
  'scene_warm',
  'scene_sport',
  'device_timing',
  'scene_video',
  'scene_fan',
  'scene_curtain_closed',
  'smart_linkage',
  'smart_customize',
]

const choices = presets.map((name, index) => ({
  name,
  icon: `scene_icon_${twoDigits(index + 1)}`,
}))

const GRID_HEIGHT = 195.5

export interface SceneNameParams {
  viewType?: 'edit'
  sceneInfo?: SceneInfoFields
}

type Props = ScreenProps<'Smart_SceneCreate' | 'Smart_SceneEditInfo'>

/**
 * Page to select the name and icon of a scene. It is the first step of creating a scene, and can
 * also be opened from the scene editor.
 */
export function SceneNameView({ route }: Props) {
  const { viewType, sceneInfo } = route.params ?? {}
  const isEdit = viewType === 'edit'
  const { width } = useFrame()
  const longest = useMaxNameLength()

  const [icon, setIcon] = useState(sceneInfo?.sceneIcon || 'scene_icon_01')
  const [name, setName] = useState(sceneInfo?.sceneName ?? '')
  // Whether the user has typed a name and not cleared it since. If not, selecting an icon also sets
  // the icon's default name.
  const [isTyped, setTyped] = useState(isEdit)

  function choose(choice: (typeof choices)[number]) {
    setIcon(choice.icon)
    if (!isTyped) setName(lan_str(choice.name))
  }

  function confirm() {
    const createSceneInfo: SceneInfoFields = { sceneName: name, sceneIcon: icon }
    NavigationService.navigate('Smart_SceneEdit', { createSceneInfo })
  }

  return (
    <Page
      title={lan_str('smart_add_scenes')}
      foot={
        <Button
          label={lan_str(isEdit ? 'mine_save' : 'smart_add_add')}
          disabled={!name}
          onPress={confirm}
        />
      }
    >
      <PagedGridView
        data={choices}
        pageItemCount={10}
        pageRows={2}
        itemsPerRow={5}
        style={{ width, height: GRID_HEIGHT, backgroundColor: Colors.white }}
        indicatorColor={Colors.green}
        onClickItem={choose}
        isChosen={(choice) => choice.icon === icon}
        renderItem={(choice) => (
          <View style={styles.cell} aria-label={lan_str(choice.name)}>
            <Image source={findPicture('sceneIcon', choice.icon)} style={styles.choice} />
            {choice.icon === icon && (
              <View style={styles.chosen}>
                <Image source={ImageRegistry.common.scene_icon_select} style={styles.tick} />
              </View>
            )}
          </View>
        )}
      />
      <View style={styles.preview}>
        <Image source={findPicture('sceneIcon', icon)} style={styles.icon} />
        <View style={styles.field}>
          <TextInput
            isName
            aria-label={lan_str('smart_scene_name')}
            placeholder={lan_str('smart_scene_name')}
            value={name}
            maxLength={longest}
            returnKeyType="done"
            style={styles.name}
            onChangeText={(text) => {
              setName(text)
              setTyped(!!text)
            }}
          />
          <Image source={ImageRegistry.common.scene_edit_name} style={styles.pencil} />
        </View>
      </View>
    </Page>
  )
}

const styles = StyleSheet.create({
  cell: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  choice: { width: 50, height: 50, borderRadius: 25 },
  chosen: {
    position: 'absolute',
    width: 50,
    height: 50,
    borderRadius: 25,
    alignItems: 'flex-end',
    justifyContent: 'flex-end',
    borderWidth: 2,
    borderColor: Colors.green,
  },
  tick: { width: 18, height: 18 },
  preview: { alignItems: 'center', gap: Space.l, padding: Space.xl },
  icon: { width: 65, height: 65, borderRadius: Space.l },
  field: {
    width: 260,
    flexDirection: 'row',
    alignItems: 'center',
  },
  name: {
    ...Type.title,
    flex: 1,
    minWidth: 0,
    minHeight: 48,
    borderBottomWidth: 1,
    borderColor: Colors.borderColor,
    textAlign: 'center',
  },
  pencil: { width: 18, height: 18 },
})
