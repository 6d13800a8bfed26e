import { StyleSheet, View } from 'react-native'

import { Radius, SortableList } from '@/ui'

import { inOrderOf, keysOf } from '../keys'
import { type DevicePage } from '../records'

import { FilledSlot, PageNumber } from './slot'

const HEIGHT = 72

interface DevicePagesProps {
  pages: DevicePage[]
  width: number
  zoneId: string | undefined
  onChange(pages: DevicePage[]): void
}

/** Sortable list of pages that show one device each. */
export function DevicePages({ pages, width, zoneId, onChange }: DevicePagesProps) {
  const keys = keysOf(pages)
  return (
    <SortableList
      ids={keys}
      width={width}
      gap={8}
      height={HEIGHT}
      onOrder={(order) => onChange(inOrderOf(pages, order))}
      renderItem={(key) => {
        const index = keys.indexOf(key)
        const page = pages[index]
        return (
          page && (
            <View style={styles.page}>
              <FilledSlot
                shown={page}
                zoneId={zoneId}
                onRemove={() => onChange(pages.filter((_, i) => i !== index))}
              />
              <PageNumber index={index} />
            </View>
          )
        )
      }}
    />
  )
}

const styles = StyleSheet.create({
  page: { height: HEIGHT, borderRadius: Radius.tile, backgroundColor: 'rgba(255, 255, 255, 0.14)' },
})
