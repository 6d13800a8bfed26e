import { Page, type PageProps } from '../page'

import { PagedList, type PagedListProps } from './pagedList'

type ListPageProps<Item> = PagedListProps<Item> & Pick<PageProps, 'title' | 'end' | 'foot'>

/** A page that is one list of the cloud's. */
export const ListPage = <Item,>({ title, end, foot, ...list }: ListPageProps<Item>) => (
  <Page isFixed title={title} end={end} foot={foot}>
    <PagedList {...list} />
  </Page>
)
