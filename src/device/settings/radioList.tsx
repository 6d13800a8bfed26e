import { useEffect, useRef } from 'react'
import { ActivityIndicator, View } from 'react-native'
import { useNavigation } from '@react-navigation/native'

import { useWhenOnTop } from '@/app/navigation'
import { type SvcRecord } from '@/app/store'
import { lan_str } from '@/i18n'
import { Colors, Row, RowCheck, RowText, useOptimisticValue } from '@/ui'

import { isOnline, showRequestFailed } from '../commands'

import { type ListRow } from './settingRow'
import { useSend } from './useChange'

/** Closes a page that has only this setting, once the device has reported the selected value. */
function useCloseWhenSet(isLast: boolean, isWaiting: boolean, current: string) {
  const { goBack } = useNavigation()
  const whenOnTop = useWhenOnTop()
  const pressed = useRef<string>(undefined)
  useEffect(() => {
    if (isWaiting || pressed.current === undefined) return
    const isSet = pressed.current === current
    pressed.current = undefined
    if (isLast && isSet) whenOnTop(goBack)
  }, [current, goBack, whenOnTop, isLast, isWaiting])
  return pressed
}

/**
 * Radio buttons on the page. The checked button is the value that the device has reported; a newly
 * pressed button shows a spinner until then.
 */
export function RadioList({ row, record }: { row: ListRow; record: SvcRecord }) {
  const current = row.value(record)
  const send = useSend()
  const [asked, ask, isWaiting] = useOptimisticValue(
    current,
    (code) => send(row.command(code, record), record),
    showRequestFailed,
  )
  const pressed = useCloseWhenSet(!!row.isLast, isWaiting, current)

  return (
    <View role="radiogroup" aria-label={lan_str(row.label)}>
      {row.choices(record).map(([code, name, hint]) => (
        <Row
          key={code}
          isRadio
          isChosen={code === current}
          disabled={!isOnline(record)}
          onPress={() => {
            pressed.current = code
            ask(code)
          }}
        >
          <RowText hint={hint}>{name}</RowText>
          {isWaiting && asked === code ? (
            <ActivityIndicator size="small" color={Colors.green} />
          ) : (
            <RowCheck />
          )}
        </Row>
      ))}
    </View>
  )
}
