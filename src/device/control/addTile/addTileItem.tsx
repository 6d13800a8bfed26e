import { memo } from 'react'
import { StyleSheet, View } from 'react-native'

import { isCurtain } from '@/app/store/svcType'
import { lan_str } from '@/i18n'
import { CheckMark, Pressable } from '@/ui'

import { ServiceCard } from '../list/serviceCard'
import { getStateDes, stateOf } from '../list/serviceState'
import { useDeviceCommand } from '../useDeviceCommand'

interface AddTileItemProps {
  devId: string
  ep: number
  isChoose: boolean
  tapGesActive(devId: string, ep: number): void
}

/** A device that may go into the new tile; its card switches it, so that one sees which it is. */
export const AddTileItem = memo(function AddTileItem(props: AddTileItemProps) {
  const { devId, ep, isChoose, tapGesActive } = props
  const { record, busy, send } = useDeviceCommand(devId, ep, stateOf)
  if (!record?.devId) return null

  const { isOpen } = getStateDes(record)
  const isMoving = busy && isCurtain(record.svcId)
  const movement = isMoving ? lan_str(isOpen ? 'home_close_ing' : 'home_open_ing') : undefined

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
      <ServiceCard
        record={record}
        busy={busy}
        movement={movement}
        onPress={() => void send({ cmdId: isMoving ? '3' : isOpen ? '2' : '1' })}
      />
    </View>
  )
})

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingEnd: 16, paddingVertical: 5 },
  marker: { width: 56, height: 64, alignItems: 'center', justifyContent: 'center' },
})
