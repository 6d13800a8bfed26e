import { useEffect, useRef, type ReactNode } from 'react'
import { Keyboard, StyleSheet, type ScrollView } from 'react-native'

import { Colors, Page, Space, Text, Type } from '@/ui'

interface AccountPageProps {
  title: string
  children: ReactNode
}

/** Layout of the screens for sign-in, registration and passwords: a large title above the form. */
export function AccountPage({ title, children }: AccountPageProps) {
  const page = useRef<ScrollView>(null)
  const titleEnd = useRef(0)

  // When the keyboard opens, scrolls the title away, so that small phones still show the field and
  // the button.
  useEffect(() => {
    const makeRoom = () => page.current?.scrollTo({ y: titleEnd.current })
    const listener = Keyboard.addListener('keyboardDidShow', makeRoom)
    return () => listener.remove()
  }, [])

  return (
    <Page scroller={page} style={styles.page} contentStyle={styles.content}>
      <Text
        role="heading"
        style={styles.title}
        onLayout={({ nativeEvent: { layout } }) => {
          titleEnd.current = layout.y + layout.height
        }}
      >
        {title}
      </Text>
      {children}
    </Page>
  )
}

/**
 * Error message of the form. The line takes up space even without a message, so that nothing moves
 * when one appears.
 */
export const PromptLine = ({ children }: { children?: ReactNode }) => (
  <Text style={styles.prompt} role="alert">
    {children}
  </Text>
)

const styles = StyleSheet.create({
  page: { backgroundColor: Colors.white },
  content: { paddingHorizontal: Space.xxl },
  title: { ...Type.display, marginTop: Space.xl, marginBottom: 28, lineHeight: 44 },
  prompt: { ...Type.hint, minHeight: 19, marginTop: 10, color: Colors.red, lineHeight: 19 },
})
