import { useEffect, useRef, type ReactNode } from 'react'
import { Keyboard, StyleSheet, type ScrollView } from 'react-native'

import { Colors, Page, Space, Text, Type } from '@/ui'

interface AccountPageProps {
  title: string
  children: ReactNode
}

/** The form that all account screens share: a large title over a few fields. */
export function AccountPage({ title, children }: AccountPageProps) {
  const page = useRef<ScrollView>(null)
  const titleEnd = useRef(0)

  // On a small phone the title makes room, so that the keyboard leaves field and button in sight.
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

/** What is wrong with the form. Its place is kept free, so that nothing moves when it speaks. */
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
