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

/** How high the panel is, 0 until that is known. */
const Height = createContext(0)

export const usePanelHeight = () => use(Height)

/** What stands under a dial, and the least that the dial itself can do with. */
const BELOW = 250
const DIAL = 284
const SMALLEST = 0.74

/** On a low panel the dial is smaller, so that everything under it is in sight. */
export function useDialScale() {
  const height = usePanelHeight()
  return height ? clamp((height - BELOW) / DIAL, SMALLEST, 1) : 1
}

/** The ground of a panel; one that doesn't fit is scrolled. */
export function PanelScroll({ children }: { children: ReactNode }) {
  const { height, fits, watch, fade } = useScrollShadow()
  return (
    <View style={styles.panel}>
      <ScrollView
        // A panel that fits leaves every drag to the sheet around it.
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

/** A panel that says so above itself, and is veiled and out of reach, while the device is offline or unknown. */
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
