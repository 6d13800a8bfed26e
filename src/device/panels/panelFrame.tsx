import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { Colors, Text } from '@/ui'

interface PanelFrameProps {
  record: SvcRecord | undefined
  children: ReactNode
}

/** The ground of a control panel; a veil covers it while the device is offline or unknown. */
export const PanelFrame = ({ record, children }: PanelFrameProps) => (
  <View style={styles.panel}>
    {children}
    {(!record || record.state === '0') && (
      <View style={styles.veil}>
        <Text style={styles.offline}>{lan_str('smartlock_offline')}</Text>
      </View>
    )}
  </View>
)

const styles = StyleSheet.create({
  panel: { flex: 1, backgroundColor: Colors.white },
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    paddingTop: 70,
    backgroundColor: 'rgba(255,255,255,0.6)',
  },
  offline: { color: Colors.red, fontSize: 14 },
})
