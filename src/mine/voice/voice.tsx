import { useCallback, useEffect, useRef, useState } from 'react'
import { Image, Pressable, StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { lan_str } from '@/i18n'
import { TovikSDKEmitter, TovikSDKManager, type VoiceShortcut } from '@/platform/bridge'
import { log } from '@/platform/log'
import {
  Colors,
  findPicture,
  ImageRegistry,
  Page,
  Radius,
  Space,
  Text,
  Type,
  type ModalControl,
} from '@/ui'

import { SceneSheet } from './sceneSheet'

/** The shortcuts as the phone knows them; `onChange` is called before they are read anew. */
function useShortcuts(onChange: () => void) {
  const [shortcuts, setShortcuts] = useState<VoiceShortcut[]>([])
  useEffect(() => {
    let isOpen = true
    const load = () =>
      TovikSDKManager.getUserAddShortcutToSiri('').then(
        (found) => isOpen && found && setShortcuts(found.shortCuts ?? []),
        (error) => log.warn(`voice shortcuts: ${error}`),
      )
    void load()
    const changes = TovikSDKEmitter.addListener('reloadSiriData', () => {
      onChange()
      void load()
    })
    return () => {
      isOpen = false
      changes.remove()
    }
  }, [onChange])
  return shortcuts
}

interface TileProps {
  icon: ImageSourcePropType | undefined
  name: string
  lines?: number
  onPress(): void
}

const Tile = ({ icon, name, lines = 1, onPress }: TileProps) => (
  <View style={styles.place}>
    <Pressable
      role="button"
      style={({ pressed }) => [styles.tile, pressed && styles.pressed]}
      onPress={onPress}
    >
      <Image source={icon} style={styles.icon} resizeMode="contain" />
      <Text style={styles.name} numberOfLines={lines}>
        {name}
      </Text>
    </Pressable>
  </View>
)

/** Phrases by which the phone's voice assistant runs scenes. */
export function VoiceShortcutsView() {
  const sheet = useRef<ModalControl>(null)
  const closeSheet = useCallback(() => sheet.current?.close(), [])
  const shortcuts = useShortcuts(closeSheet)

  return (
    <Page title={lan_str('mine_siri')} contentStyle={styles.content}>
      <Text role="heading" style={styles.title}>
        {lan_str('smart_scenes')}
      </Text>
      <View style={styles.grid}>
        <Tile
          icon={ImageRegistry.common.icon_siri_add}
          name={lan_str('mine_siri_add')}
          lines={2}
          onPress={() => sheet.current?.open()}
        />
        {shortcuts.map(({ voiceId, voiceName, sceneIcon }) => (
          <Tile
            key={voiceId}
            icon={findPicture('sceneIcon', sceneIcon)}
            name={voiceName}
            onPress={() => TovikSDKManager.openEditVoiceVC(voiceId)}
          />
        ))}
      </View>
      <SceneSheet ref={sheet} />
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { padding: Space.m },
  title: { ...Type.section, margin: Space.xs, marginBottom: Space.s },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  place: { width: '50%', padding: Space.xs },
  tile: {
    height: 66,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.s,
    paddingHorizontal: Space.m,
    borderRadius: Radius.tile,
    backgroundColor: Colors.white,
  },
  pressed: { opacity: 0.6 },
  icon: { width: 32, height: 32 },
  name: { ...Type.body, flex: 1 },
})
