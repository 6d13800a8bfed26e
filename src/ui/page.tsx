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

/** Sets the title and the buttons of the navigator's header. */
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
  /** Title in the header; without it the route's own title stays. */
  title?: string
  /** One or two `HeaderButton`s at the end of the header. */
  headerEnd?: ReactNode
  /** Footer that stays in view, for the page's main button. */
  foot?: ReactNode
  /** No `ScrollView` around the content: for lists and other content that scrolls by itself. */
  noScrollView?: boolean
  scroller?: Ref<ScrollView>
  style?: StyleProp<ViewStyle>
  contentStyle?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** Screen under the navigator's header: a scroll view that makes room for the keyboard. */
export function Page(props: PageProps) {
  const { title, headerEnd, foot, noScrollView, scroller, style, contentStyle, children } = props
  useHeader(title, headerEnd)
  const headerHeight = useHeaderHeight()
  const { bottom } = useSafeAreaInsets()
  const { watch, fade } = useScrollShadow()
  // The content and the footer are rendered in a second pass, so that the page appears at once.
  // Both are rendered together, as a button in the footer may open a sheet that belongs to the
  // content.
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
                // `flexGrow` lets an empty state be centred in the page.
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
