import { config } from '@/app/config'
import { mergeEdits } from '@/app/saving/mergeEdits'
import { isFilled } from '@/app/store/values'
import { chunk } from '@/ui/chunk'
import { isDeepEqual } from '@/ui/isDeepEqual'

import {
  type CurtainPage,
  type DevicePage,
  type ScreenComponent,
  type SwitchEntry,
} from '../records'

import { categoryNames, deviceCategories, isEditable, type DeviceCategory } from './categories'
import { columnsOf, type Column } from './columns'

/** Content of a large panel, in the form that the editor works with. */
export interface PanelContent extends Record<DeviceCategory, DevicePage[]> {
  /**
   * Categories in the panel's order. This can include categories of newer firmware that this
   * version of the app doesn't know.
   */
  order: string[]
  switch: Column[]
  curtain: CurtainPage[]
}

const COLUMNS_ON_PAGE = 3

/** Panels may return an empty list as null or as an empty text. */
const isRecords = (value: unknown): value is object[] | '' | null | undefined =>
  !isFilled(value) ||
  (Array.isArray(value) && value.every((one) => !!one && typeof one === 'object'))

export function isComponent(entry: unknown): entry is ScreenComponent {
  const { component, pages } = (entry ?? {}) as Partial<Record<keyof ScreenComponent, unknown>>
  const isRead = ({ data }: { data?: unknown }) => isRecords(data)
  return typeof component === 'string' && isRecords(pages) && (pages || []).every(isRead)
}

/**
 * Removes the page number. It is only the page's index, and changes when other pages are added or
 * deleted.
 */
const unnumbered = <Page>({ page: _, ...page }: Page & { page?: number }) => page as Page
const numbered = (pages: object[]) => pages.map((page, index) => ({ page: index, ...page }))

export function parseContent(components: ScreenComponent[]): PanelContent {
  const pagesOf = <Page>(name: string) =>
    (components.find(({ component }) => component === name)?.pages || []) as Page[]
  const names = components.map(({ component }) => component)
  const devices = deviceCategories.map((name) => [name, pagesOf<DevicePage>(name).map(unnumbered)])
  return {
    ...(Object.fromEntries(devices) as Record<DeviceCategory, DevicePage[]>),
    order: [...new Set([...names, ...categoryNames])],
    switch: columnsOf(
      pagesOf<{ data?: SwitchEntry[] | '' | null }>('switch').flatMap(({ data }) => data || []),
    ),
    curtain: pagesOf<CurtainPage>('curtain').map((page) => ({
      ...unnumbered(page),
      bg: page.bg || config.curtainDefaultBackground,
      type: page.type || 'curtain_mid',
    })),
  }
}

const switchPages = (columns: Column[]) =>
  chunk(columns, COLUMNS_ON_PAGE).map((own) => ({ column: own.length, data: own.flat() }))

/**
 * Returns the panel's current document with the edited content. Unchanged and unknown categories
 * keep their data.
 */
export function writeContent(present: ScreenComponent[], content: PanelContent): ScreenComponent[] {
  const before = parseContent(present)
  return content.order.map((name) => {
    const own = present.find(({ component }) => component === name) ?? { component: name }
    if (!isEditable(name) || (own.pages && isDeepEqual(before[name], content[name]))) return own
    const pages = name === 'switch' ? switchPages(content.switch) : content[name]
    return { ...own, pages: numbered(pages) }
  })
}

/**
 * Three-way merge of the edits with the panel's current content, category by category. `isClash`:
 * somebody else's edits would be lost.
 */
export function mergeContent(
  present: ScreenComponent[],
  opened: PanelContent,
  edited: PanelContent,
) {
  const { fields, isClash } = mergeEdits({ opened, edited, present: parseContent(present) })
  return { components: writeContent(present, fields), isClash }
}
