import { type ReactNode } from 'react'
import { ScrollView, StyleSheet } from 'react-native'

import { Screen, Text } from '@/ui'

/** The form that all account screens share: a large title over a few fields. */
export const AccountPage = ({ title, children }: { title: string; children: ReactNode }) => (
  <Screen>
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      {children}
    </ScrollView>
  </Screen>
)

const styles = StyleSheet.create({
  content: { paddingHorizontal: 30, paddingBottom: 30 },
  title: { marginTop: 12, marginBottom: 28, fontSize: 36, lineHeight: 44, fontWeight: 'bold' },
})
