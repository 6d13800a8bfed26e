import { memo } from 'react'
import { StyleSheet, View } from 'react-native'

import { useService } from '@/app/store'
import { CheckMark, Pressable } from '@/ui'

import { SwitchCard } from '../list/switchCard'

interface AddTileItemProps {
  devId: string
  ep: number
  isChoose: boolean
  tapGesActive(devId: string, ep: number): void
}

/**
 * Device that can be added to the new tile. A tap on its card switches it, so that the user can
 * tell which one it is.
 */
export const AddTileItem = memo(function AddTileItem(props: AddTileItemProps) {
  const { devId, ep, isChoose, tapGesActive } = props
  const record = useService(devId, ep)
  if (!record?.devId) return null

  return (
    <View style={styles.row}>
      <Pressable
        role="checkbox"
        aria-checked={isChoose}
        aria-label={record.svcName}
        style={styles.marker}
        onPress={() => tapGesActive(devId, ep)}
      >
        <CheckMark value={isChoose} size={24} />
      </Pressable>
      <SwitchCard record={record} />
    </View>
  )
})

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingEnd: 16, paddingVertical: 5 },
  marker: { width: 56, height: 64, alignItems: 'center', justifyContent: 'center' },
})
