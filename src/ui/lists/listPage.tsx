import { Page, type PageProps } from '../page'

import { PagedList, type PagedListProps } from './pagedList'

type ListPageProps<Item> = PagedListProps<Item> & Pick<PageProps, 'title' | 'headerEnd' | 'foot'>

/** Page with a single list that the cloud sends in pages. */
export const ListPage = <Item,>({ title, headerEnd, foot, ...list }: ListPageProps<Item>) => (
  <Page noScrollView title={title} headerEnd={headerEnd} foot={foot}>
    <PagedList {...list} />
  </Page>
)
