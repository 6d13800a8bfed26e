import { createContext, use, useState, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { ScrollView } from 'react-native-gesture-handler'

import { type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { Colors, Text } from '@/ui'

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

/** A panel that a veil covers while the device is offline or unknown. */
export const PanelFrame = ({ record, children }: PanelFrameProps) => (
  <View style={styles.panel}>
    <PanelGround>{children}</PanelGround>
    {(!record || record.state === '0') && (
      <View style={styles.veil}>
        <Text style={styles.offline}>{lan_str('smartlock_offline')}</Text>
      </View>
    )}
  </View>
)

const styles = StyleSheet.create({
  panel: { flex: 1 },
  ground: { flex: 1, backgroundColor: Colors.white },
  content: { flexGrow: 1 },
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    paddingTop: 65,
    backgroundColor: 'rgba(255,255,255,0.6)',
  },
  offline: {
    paddingHorizontal: 14,
    paddingVertical: 5,
    borderRadius: 14,
    backgroundColor: Colors.white,
    color: Colors.red,
    fontSize: 14,
    overflow: 'hidden',
  },
})
