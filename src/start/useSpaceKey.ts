import { useEffect } from 'react'
import { Platform } from 'react-native'

const pressable = ['checkbox', 'menuitem', 'radio', 'switch', 'tab']

/** In a browser the space bar presses buttons by itself, but neither ticks, switches nor tabs of ours. */
export function useSpaceKey() {
  useEffect(() => {
    if (Platform.OS !== 'web') return
    const press = (event: KeyboardEvent) => {
      const focused = event.target as HTMLElement
      if (event.key !== ' ' || !pressable.includes(focused.getAttribute('role') ?? '')) return
      event.preventDefault()
      if (!event.repeat) focused.click()
    }
    window.addEventListener('keydown', press)
    return () => window.removeEventListener('keydown', press)
  }, [])
}
