import { type Emitter } from './emitter'
import { type VoiceOperations, type VoiceShortcut } from './types'

/**
 * Simulates the voice assistant's pages without showing any. Adding a shortcut uses the scene's
 * name as its phrase; opening a shortcut for editing deletes it.
 */
export function createVoiceShortcuts(emitter: Emitter): VoiceOperations {
  let shortCuts: VoiceShortcut[] = []
  let lastId = 0
  const change = (changed: VoiceShortcut[]) => {
    shortCuts = changed
    emitter.emit('reloadSiriData', null)
  }

  return {
    getUserAddShortcutToSiri: async () => ({ shortCuts }),
    openAddVoiceVC(sceneName, sceneId, sceneIcon) {
      const voiceId = String(++lastId)
      change([...shortCuts, { voiceId, voiceName: sceneName, sceneName, sceneId, sceneIcon }])
    },
    openEditVoiceVC: (removed) => change(shortCuts.filter(({ voiceId }) => voiceId !== removed)),
  }
}
