import { SortableList } from '@/ui'

import { inOrderOf, keysOf } from '../keys'
import { type CurtainPage } from '../records'

import { CurtainCard, curtainHeight } from './curtainCard'
import { curtainsOf, withCurtain } from './curtains'
import { PageNumber } from './place'

interface CurtainListProps {
  pages: CurtainPage[]
  width: number
  zoneId: string | undefined
  onChange(pages: CurtainPage[]): void
  onFill(place: number, slot: number): void
  onSet(place: number): void
}

/** Sortable list of the curtain pages. */
export function CurtainList({ pages, width, zoneId, onChange, onFill, onSet }: CurtainListProps) {
  const keys = keysOf(pages)

  /** Removes a curtain; if it was the last one of its page, the page is deleted. */
  function remove(place: number, slot: number) {
    const isLast = curtainsOf(pages[place]!).every((curtain, part) => part === slot || !curtain)
    onChange(
      isLast
        ? pages.filter((_, index) => index !== place)
        : pages.map((page, index) => (index === place ? withCurtain(page, slot, undefined) : page)),
    )
  }

  return (
    <SortableList
      ids={keys}
      width={width}
      gap={8}
      height={(key) => curtainHeight(pages[keys.indexOf(key)]!)}
      onOrder={(order) => onChange(inOrderOf(pages, order))}
      renderItem={(key) => {
        const place = keys.indexOf(key)
        const page = pages[place]
        return (
          page && (
            <>
              <CurtainCard
                page={page}
                zoneId={zoneId}
                onFill={(slot) => onFill(place, slot)}
                onRemove={(slot) => remove(place, slot)}
                onSet={() => onSet(place)}
                onChange={(changed) =>
                  onChange(pages.map((one, index) => (index === place ? changed : one)))
                }
              />
              <PageNumber place={place} />
            </>
          )
        )
      }}
    />
  )
}
