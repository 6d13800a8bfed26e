import { createContext, use, useState, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { ScrollView } from 'react-native-gesture-handler'

import { type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { Colors, Space, Text, Type } from '@/ui'

interface PanelFrameProps {
  record: SvcRecord | undefined
  children: ReactNode
}

const Height = createContext(0)

/** How high the panel is, 0 until that is known. */
export const usePanelHeight = () => use(Height)

/** The ground of a panel; one that doesn't fit is scrolled. */
export function PanelGround({ children }: { children: ReactNode }) {
  const [height, setHeight] = useState(0)
  const [needed, setNeeded] = useState(0)
  return (
    <ScrollView
      // A panel that fits leaves every drag to the sheet around it.
      scrollEnabled={needed > height + 1}
      bounces={false}
      keyboardShouldPersistTaps="handled"
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      onContentSizeChange={(_, contentHeight) => setNeeded(contentHeight)}
      style={styles.ground}
      contentContainerStyle={styles.content}
    >
      <Height value={height}>{children}</Height>
    </ScrollView>
  )
}

/** A panel that says so above itself, and is veiled, while the device is offline or unknown. */
export function PanelFrame({ record, children }: PanelFrameProps) {
  const isOffline = !record || record.state === '0'
  return (
    <View style={styles.panel}>
      {isOffline && <Text style={styles.offline}>{lan_str('smartlock_offline')}</Text>}
      <View style={styles.panel}>
        <PanelGround>{children}</PanelGround>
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
