/*
 * Shows the registered voice shortcuts after a tile that opens the scene sheet. Shortcuts are
 * added and edited on native screens, so this page learns of a change only by the `reloadSiriData`
 * event. On that event `useShortcuts` first has the sheet closed and then reloads the list.
 */
import { useCallback, useEffect, useRef } from 'react'
import { StyleSheet } from 'react-native'

import { lan_str } from '@/i18n'
import { TovikSDKEmitter, TovikSDKManager } from '@/platform/bridge'
import {
  findPicture,
  ImageRegistry,
  Page,
  Space,
  Text,
  Type,
  useQuery,
  type ModalControl,
} from '@/ui'

import { SceneSheet } from './sceneSheet'
import { Tile, Tiles } from './tile'

/**
 * Voice shortcuts that are registered on the phone. `onChange` is called when they change, before
 * they are reloaded.
 */
function useShortcuts(onChange: () => void) {
  const { data, refetch } = useQuery('' as const, async (type) => {
    const found = await TovikSDKManager.getUserAddShortcutToSiri(type)
    // A missing reply is passed on as it is, while a reply without a list counts as an empty list.
    return found && (found.shortCuts ?? [])
  })
  // The cleanup removes the old listener before a new one is added, so an event doesn't cause
  // several reloads.
  useEffect(() => {
    const changes = TovikSDKEmitter.addListener('reloadSiriData', () => {
      onChange()
      refetch()
    })
    return () => changes.remove()
  }, [onChange, refetch])
  // Until the first reply arrives, the list is empty and the page shows only the tile for adding.
  return data ?? []
}

/** Voice shortcuts that run scenes through the phone's voice assistant. */
export function VoiceShortcutsView() {
  const sheet = useRef<ModalControl>(null)
  // Needs a stable identity, as the effect in `useShortcuts` depends on it: a new function for
  // each render would remove and add the event listener each time.
  const closeSheet = useCallback(() => sheet.current?.close(), [])
  const shortcuts = useShortcuts(closeSheet)

  return (
    <Page title={lan_str('mine_siri')} contentStyle={styles.content}>
      <Text role="heading" style={styles.title}>
        {lan_str('smart_scenes')}
      </Text>
      <Tiles>
        <Tile
          icon={ImageRegistry.common.icon_siri_add}
          label={lan_str('mine_siri_add')}
          onPress={() => sheet.current?.open()}
        >
          <Text style={styles.name} numberOfLines={2}>
            {lan_str('mine_siri_add')}
          </Text>
        </Tile>
        {shortcuts.map(({ voiceId, voiceName, sceneIcon }) => (
          <Tile
            key={voiceId}
            icon={findPicture('sceneIcon', sceneIcon)}
            label={voiceName}
            onPress={() => TovikSDKManager.openEditVoiceVC(voiceId)}
          >
            <Text style={styles.name} numberOfLines={1}>
              {voiceName}
            </Text>
          </Tile>
        ))}
      </Tiles>
      <SceneSheet ref={sheet} />
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { padding: Space.m },
  title: { ...Type.section, margin: Space.xs, marginBottom: Space.s },
  name: { ...Type.body, flex: 1 },
})
