import { Page, type PageProps } from '../page'

import { PagedList, type PagedListProps } from './pagedList'

type ListPageProps<Item> = PagedListProps<Item> & Pick<PageProps, 'title' | 'headerEnd' | 'foot'>

/** Screen with a single list that is loaded from the cloud page by page, with `usePages`. */
export const ListPage = <Item,>({ title, headerEnd, foot, ...list }: ListPageProps<Item>) => (
  <Page noScrollView title={title} headerEnd={headerEnd} foot={foot}>
    <PagedList {...list} />
  </Page>
)
