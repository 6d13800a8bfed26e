import { SortableList } from '@/ui'

import { inOrderOf, keysOf } from '../keys'
import { type CurtainPage } from '../records'

import { CurtainCard, curtainHeight } from './curtainCard'
import { curtainsOf, withCurtain } from './curtains'
import { PageNumber } from './slot'

interface CurtainListProps {
  pages: CurtainPage[]
  width: number
  zoneId: string | undefined
  onChange(pages: CurtainPage[]): void
  onFill(index: number, slot: number): void
  onSet(index: number): void
}

/** Sortable list of the curtain pages. */
export function CurtainList({ pages, width, zoneId, onChange, onFill, onSet }: CurtainListProps) {
  const keys = keysOf(pages)

  /** Removes a curtain. If the page has no other curtain, the page is deleted. */
  function remove(index: number, slot: number) {
    const isLast = curtainsOf(pages[index]!).every((curtain, part) => part === slot || !curtain)
    onChange(
      isLast
        ? pages.filter((_, i) => i !== index)
        : pages.map((page, i) => (i === index ? withCurtain(page, slot, undefined) : page)),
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
        const index = keys.indexOf(key)
        const page = pages[index]
        return (
          page && (
            <>
              <CurtainCard
                page={page}
                zoneId={zoneId}
                onFill={(slot) => onFill(index, slot)}
                onRemove={(slot) => remove(index, slot)}
                onSet={() => onSet(index)}
                onChange={(changed) =>
                  onChange(pages.map((one, i) => (i === index ? changed : one)))
                }
              />
              <PageNumber index={index} />
            </>
          )
        )
      }}
    />
  )
}
