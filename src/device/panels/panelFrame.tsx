import { createContext, use, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { ScrollView } from 'react-native-gesture-handler'

import { type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { Colors, Space, Text, Type, inertProps, useScrollShadow } from '@/ui'
import { clamp } from '@/ui/sliders'

interface PanelFrameProps {
  record: SvcRecord | undefined
  children: ReactNode
}

/** Height of the panel; 0 until it is measured. */
const Height = createContext(0)

export const usePanelHeight = () => use(Height)

/** Height that the controls below a dial need. */
const CONTROLS_HEIGHT = 250
const DIAL_SIZE = 284
const MIN_SCALE = 0.74

/**
 * Scale of a dial: smaller if the panel isn't high enough, so that everything below the dial stays
 * visible.
 */
export function useDialScale() {
  const height = usePanelHeight()
  return height ? clamp((height - CONTROLS_HEIGHT) / DIAL_SIZE, MIN_SCALE, 1) : 1
}

/** Scroll container of a panel, which scrolls only if the content doesn't fit. */
export function PanelScroll({ children }: { children: ReactNode }) {
  const { height, fits, watch, fade } = useScrollShadow()
  return (
    <View style={styles.panel}>
      <ScrollView
        // If the content fits, disable scrolling, so that the sheet around the panel receives all
        // drags.
        scrollEnabled={!fits}
        bounces={false}
        keyboardShouldPersistTaps="handled"
        {...watch}
        style={styles.ground}
        contentContainerStyle={styles.content}
      >
        <Height value={height}>{children}</Height>
      </ScrollView>
      {fade}
    </View>
  )
}

/**
 * Frame of a panel. While the device is offline or not loaded, a line above the panel says so, and
 * the panel is dimmed and disabled.
 */
export function PanelFrame({ record, children }: PanelFrameProps) {
  const isOffline = !record || record.state === '0'
  return (
    <View style={styles.panel}>
      {isOffline && <Text style={styles.offline}>{lan_str('smartlock_offline')}</Text>}
      <View style={styles.panel}>
        <View style={styles.panel} {...(isOffline && inertProps)}>
          <PanelScroll>{children}</PanelScroll>
        </View>
        {isOffline && <View style={styles.veil} />}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  panel: { flex: 1 },
  ground: { flex: 1, backgroundColor: Colors.white },
  content: { flexGrow: 1 },
  veil: {
    ...StyleSheet.absoluteFill,
    backgroundColor: 'rgba(255,255,255,0.6)',
  },
  offline: { ...Type.body, paddingTop: Space.s, color: Colors.red, textAlign: 'center' },
})
