/*
 * Lists the scenes of the app's store as tiles on a sheet, or an empty state if there are none.
 * Pressing a tile passes the scene's name, id and icon to the native side, which opens the screen
 * for adding the shortcut. The sheet doesn't close on that press: the cancel button closes it
 * through `ref`, and so can the parent that owns `ref`.
 */
import { type RefObject } from 'react'
import { Image, StyleSheet, View } from 'react-native'

import { useAppSelector, type SceneInfo } from '@/app/store'
import { lan_str } from '@/i18n'
import { TovikSDKManager } from '@/platform/bridge'
import {
  Colors,
  EmptyState,
  findPicture,
  ImageRegistry,
  PictureButton,
  SheetHeader,
  Space,
  Text,
  TitledModalBox,
  Type,
  type ModalControl,
} from '@/ui'

import { Tile, Tiles } from './tile'

/** Maximum length of a name in the normal font size; longer names get a smaller font. */
const SHORT_NAME = 7

/**
 * The text for an active scene depends on `state` alone, whereas the badge appears only for scenes
 * of type 1 and shows by its picture whether they are on. A name of 7 characters keeps the normal
 * font, one of 8 gets the smaller one.
 */
function SceneTile({ scene: { sceneId, name, icon, state, type } }: { scene: SceneInfo }) {
  // The conversion accepts the number 2 as well as the text '2'; the check of `type` below does
  // the same with 1.
  const isOn = String(state) === '2'
  const { icon_smart_open, icon_smart_close } = ImageRegistry.customize
  return (
    <Tile
      isOnSheet
      icon={findPicture('sceneIcon', icon)}
      label={name}
      onPress={() => TovikSDKManager.openAddVoiceVC(name, sceneId, icon)}
    >
      <View style={styles.texts}>
        <Text style={name.length > SHORT_NAME ? styles.longName : styles.name} numberOfLines={2}>
          {name}
        </Text>
        {isOn && <Text style={styles.state}>{lan_str('home_opened')}</Text>}
      </View>
      {Number(type) === 1 && (
        <Image source={isOn ? icon_smart_open : icon_smart_close} style={styles.badge} />
      )}
    </Tile>
  )
}

/** Sheet to select the scene for a new voice shortcut. */
export function SceneSheet({ ref }: { ref: RefObject<ModalControl | null> }) {
  const scenes = useAppSelector(({ devStore }) => devStore.scenelist)
  // `ref.current` is read at the press and not during rendering, when the sheet may not be mounted
  // yet.
  const header = (
    <SheetHeader
      title={lan_str('switch_chose_scenes')}
      start={
        <PictureButton
          label={lan_str('app_cancel')}
          picture={ImageRegistry.smart.smart_modal_cancel_icon}
          onPress={() => ref.current?.close()}
        />
      }
    />
  )
  return (
    <TitledModalBox ref={ref} needScroll titleElement={header}>
      {scenes.length ? (
        <View style={styles.grid}>
          <Tiles>
            {scenes.map((scene) => (
              <SceneTile key={scene.sceneId} scene={scene} />
            ))}
          </Tiles>
        </View>
      ) : (
        <EmptyState
          picture={ImageRegistry.deviceIcon.icon_notDevice}
          text={lan_str('home_scenes_recommend_hint')}
        />
      )}
    </TitledModalBox>
  )
}

/**
 * `end` follows the reading direction: the badge is at the right in left-to-right languages and at
 * the left in others. Its absolute position takes no width from the name.
 */
const styles = StyleSheet.create({
  grid: { padding: Space.m },
  texts: { flex: 1 },
  name: Type.body,
  longName: Type.small,
  state: { ...Type.tiny, marginTop: 2, color: Colors.greenText },
  badge: { position: 'absolute', top: 6, end: 6, width: 14, height: 14 },
})
