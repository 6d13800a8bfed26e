import { type ReactElement } from 'react'
import { ActivityIndicator, StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { lan_str } from '@/i18n'

import { Button } from '../button'
import { Colors } from '../colors'
import { Link } from '../link'
import { EmptyState } from '../rows'
import { Space, Type } from '../sizes'
import { Text } from '../text'

import { LongList, type LongListProps } from './longList'
import { LoadError } from './loadError'
import { Refresher } from './refresher'
import { type Pages } from './usePages'

export interface PagedListProps<Item> extends Omit<
  LongListProps<Item>,
  'data' | 'refreshing' | 'onRefresh' | 'onEndReached'
> {
  pages: Pick<Pages<Item>, 'items' | 'phase' | 'loadMore' | 'refresh'>
  /** Shown when the list has no entries: an `EmptyState`. */
  empty: ReactElement
  /** Text below the last entry, once all pages are loaded. */
  endText?: string
  /**
   * Label of a link that loads the next page. For lists that may be too short to scroll, as the
   * next page is otherwise loaded by scrolling to the end.
   */
  moreText?: string
  /** Picture and text to show if the first page couldn't be loaded; default: those of `LoadError`. */
  trouble?: { picture: ImageSourcePropType; text: string }
  canRefresh?: boolean
}

/**
 * List footer: a spinner while a page loads, a retry button after an error, the end text after the
 * last page.
 */
function Foot<Item>({
  pages,
  endText,
  moreText,
}: Pick<PagedListProps<Item>, 'pages' | 'endText' | 'moreText'>) {
  const { phase, loadMore } = pages
  if (phase === 'loading') return <ActivityIndicator color={Colors.green} style={styles.foot} />
  if (phase === 'complete' && endText) return <Text style={styles.end}>{endText}</Text>
  // The link is as high as the spinner that it replaces: if the content's height changed without
  // new entries, the list would call `onEndReached` again.
  if (phase === 'ready' && moreText)
    return (
      <View style={styles.more}>
        <Link label={moreText} onPress={loadMore} />
      </View>
    )
  if (phase !== 'failed') return <View style={styles.foot} />
  return (
    <View style={styles.foot}>
      <Button outlined label={lan_str('house_retry')} onPress={loadMore} />
    </View>
  )
}

/** List of the entries from `usePages`, with its loading, empty and error states. */
export function PagedList<Item>({
  pages,
  empty,
  endText,
  moreText,
  trouble,
  canRefresh = true,
  contentContainerStyle,
  ...list
}: PagedListProps<Item>) {
  const { items, phase, loadMore, refresh } = pages
  if (!items.length && (phase === 'loading' || phase === 'ready')) {
    return (
      <View style={styles.wait} aria-label={lan_str('smart_loading')}>
        <ActivityIndicator size="large" color={Colors.green} />
      </View>
    )
  }
  return (
    <LongList
      {...list}
      data={items}
      contentContainerStyle={[styles.content, contentContainerStyle]}
      ListEmptyComponent={
        phase !== 'failed' ? (
          empty
        ) : trouble ? (
          <EmptyState {...trouble} action={{ label: lan_str('house_retry'), onPress: loadMore }} />
        ) : (
          <LoadError onRetry={loadMore} />
        )
      }
      ListFooterComponent={
        items.length ? <Foot pages={pages} endText={endText} moreText={moreText} /> : null
      }
      onEndReached={() => phase === 'ready' && loadMore()}
      onEndReachedThreshold={0.5}
      refreshControl={
        canRefresh ? (
          <Refresher refreshing={phase === 'refreshing'} onRefresh={refresh} />
        ) : undefined
      }
    />
  )
}

const styles = StyleSheet.create({
  wait: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  content: { flexGrow: 1, paddingBottom: Space.l },
  foot: { minHeight: 52, alignItems: 'center', padding: Space.l },
  more: { minHeight: 52, justifyContent: 'center' },
  end: { ...Type.hint, padding: Space.l, color: Colors.threeFsColor, textAlign: 'center' },
})
