/*
 * Lets the user drag the pages of a small panel into a new order. The list works with keys made
 * from the pages' content, since pages have no ids. A new order is shown at once through
 * `useOptimisticValue`, while `save` applies it to the panel's current pages.
 */
import { StyleSheet } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { useAppSelector } from '@/app/store'
import { lan_str, listText } from '@/i18n'
import {
  Colors,
  EmptyState,
  Height,
  ImageRegistry,
  Page,
  Row,
  RowText,
  SortableList,
  SortableScrollView,
  SortHandle,
  useOptimisticValue,
} from '@/ui'

import { inOrderOf, keysOf } from '../keys'
import { labelOf } from '../labels'
import { type ScreenPage } from '../records'

import { contentOf, numbered } from './pages'
import { usePanelPages } from './usePanelPages'

/**
 * `contentOf` leaves out the page number, so a page has the same content text after it has moved.
 */
const keysOfPages = (pages: ScreenPage[]) => keysOf(pages.map(contentOf))

function PageRow({ page }: { page: ScreenPage | undefined }) {
  // Joins the names inside the selector, so that it yields a text and not a new array on each run.
  // A missing page gives an empty list.
  const names = useAppSelector(({ devStore }) =>
    listText(Object.values(page?.devs ?? {}).map((cell) => labelOf(cell, devStore).name)),
  )
  return (
    <Row style={styles.row}>
      <SortHandle />
      <RowText lines={1}>{names}</RowText>
    </Row>
  )
}

/** Sorts the pages of a small panel; each new order is saved at once. */
export function PageOrderView({ route: { params } }: ScreenProps<'VudavO_SortEdit'>) {
  const { pages, save } = usePanelPages(params)
  const keys = keysOfPages(pages)
  // The keys are computed again from `present`, which may differ from the pages on the screen.
  // `numbered` then gives the pages numbers from 1 in their new order.
  const [order, arrange] = useOptimisticValue(keys, async (wanted) => {
    const isSaved = await save((present) =>
      numbered(inOrderOf(present, wanted, keysOfPages(present))),
    )
    return !!isSaved
  })

  return (
    <Page noScrollView title={lan_str('device_vudavo_sort')}>
      {pages.length ? (
        <SortableScrollView>
          <SortableList
            ids={order}
            height={Height.row}
            renderItem={(key) => <PageRow page={pages[keys.indexOf(key)]} />}
            onOrder={arrange}
          />
        </SortableScrollView>
      ) : (
        <EmptyState
          picture={ImageRegistry.deviceIcon.icon_notDevice}
          text={`${lan_str('lumeo_not')}\n${lan_str('lumeo_addPage')}`}
        />
      )}
    </Page>
  )
}

const styles = StyleSheet.create({ row: { height: Height.row, backgroundColor: Colors.white } })
