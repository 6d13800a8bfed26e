import { useHeaderHeight } from '@react-navigation/elements'
import { useNavigation } from '@react-navigation/native'
import { useLayoutEffect, type ReactNode, type Ref } from 'react'
import {
  KeyboardAvoidingView,
  ScrollView,
  StyleSheet,
  View,
  type StyleProp,
  type ViewStyle,
} from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { Colors } from './colors'
import { Screen } from './screen'
import { Space } from './sizes'
import { useDeferredRender } from './deferred'
import { useScrollShadow } from './useScrollShadow'

/** Sets what the navigator's header shows of the screen below it. */
function useHeader(title?: string, end?: ReactNode) {
  const navigation = useNavigation()
  useLayoutEffect(() => {
    if (title !== undefined) navigation.setOptions({ title })
  }, [navigation, title])
  useLayoutEffect(() => {
    navigation.setOptions({ headerRight: end ? () => end : undefined })
  }, [end, navigation])
}

export interface PageProps {
  /** In the header; without it the route's own stays. */
  title?: string
  /** At the header's end: a `HeaderButton` or two. */
  headerEnd?: ReactNode
  /** Stays at the foot of the page: the button that it is about. */
  foot?: ReactNode
  /** The content scrolls by itself, as a list does. */
  noScrollView?: boolean
  scroller?: Ref<ScrollView>
  style?: StyleProp<ViewStyle>
  contentStyle?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** A screen under the navigator's header. It scrolls, and gives way to the keyboard. */
export function Page(props: PageProps) {
  const { title, headerEnd, foot, noScrollView, scroller, style, contentStyle, children } = props
  useHeader(title, headerEnd)
  const headerHeight = useHeaderHeight()
  const { bottom } = useSafeAreaInsets()
  const { watch, fade } = useScrollShadow()
  // The page appears at once. Content and foot render deferred, in one commit: a button of the foot may open
  // a sheet of the content.
  const isReady = useDeferredRender()
  const content = isReady && children

  return (
    <Screen style={[styles.page, style]}>
      <KeyboardAvoidingView
        behavior="padding"
        keyboardVerticalOffset={headerHeight}
        style={styles.fill}
      >
        {noScrollView ? (
          <View style={[styles.fill, !foot && { paddingBottom: bottom }, contentStyle]}>
            {content}
          </View>
        ) : (
          <View style={styles.fill}>
            <ScrollView
              ref={scroller}
              keyboardShouldPersistTaps="handled"
              contentContainerStyle={[
                // What stands for an empty list is in the middle of the page.
                { flexGrow: 1, paddingBottom: Space.xl + (foot ? 0 : bottom) },
                contentStyle,
              ]}
              {...(foot ? watch : undefined)}
            >
              {content}
            </ScrollView>
            {!!foot && fade}
          </View>
        )}
        {!!foot && (
          <View style={[styles.foot, { paddingBottom: Space.m + bottom }]}>{isReady && foot}</View>
        )}
      </KeyboardAvoidingView>
    </Screen>
  )
}

const styles = StyleSheet.create({
  page: { backgroundColor: Colors.grayBgColor },
  fill: { flex: 1 },
  foot: { gap: Space.m, paddingHorizontal: Space.l, paddingTop: Space.m },
})
