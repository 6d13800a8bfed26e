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
  /** Stands in place of a list without entries: an `EmptyState`. */
  empty: ReactElement
  /** Said below the last entry. */
  endText?: string
  /** Loads on by a link, where a list may be too short to be scrolled. */
  moreText?: string
  /** Said where the first page couldn't be read. */
  trouble?: { picture: ImageSourcePropType; text: string }
  canRefresh?: boolean
}

/** Says how far the list is: more is on the way, it couldn't be read, or this is the end. */
function Foot<Item>({
  pages,
  endText,
  moreText,
}: Pick<PagedListProps<Item>, 'pages' | 'endText' | 'moreText'>) {
  const { phase, loadMore } = pages
  if (phase === 'loading') return <ActivityIndicator color={Colors.green} style={styles.foot} />
  if (phase === 'complete' && endText) return <Text style={styles.end}>{endText}</Text>
  // As high as while it reads: a list that didn't grow is not at its end once more.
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

/** The entries of `usePages`, from the first wait to the last page. */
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
