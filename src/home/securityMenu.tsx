/*
 * Offers the security modes in a drop-down menu and sends the chosen one to the gateway. The
 * status in the store decides which entry is marked as current, while `useOptimisticValue` tracks
 * the requested mode, whose entry shows a spinner during the wait.
 */
import { type RefObject } from 'react'
import { ActivityIndicator, StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { sendToGateway, houseCmd } from '@/app/gateway/requests'
import { NavigationService } from '@/app/navigation'
import { useAppSelector } from '@/app/store'
import { showFailure } from '@/device'
import { lan_str, type TextKey } from '@/i18n'
import {
  Colors,
  DropMenu,
  ImageRegistry,
  MenuEntry,
  UI,
  useOptimisticValue,
  type DropMenuControl,
} from '@/ui'

interface Mode {
  value: string
  name: TextKey
  icon: ImageSourcePropType
}

const { icon_gw_leave_armed, icon_gw_home_armed, icon_gw_disarm } = ImageRegistry.customize

/**
 * The order is that of the menu, and `securityModeOf` falls back to the second entry, so moving
 * entries can change the fallback. For a status of '5', it returns the entry with value '3', yet
 * the menu marks none.
 */
const modes: Mode[] = [
  { value: '2', name: 'home_security_go_out_armed_2', icon: icon_gw_leave_armed },
  { value: '3', name: 'home_security_at_home_armed_2', icon: icon_gw_home_armed },
  { value: '1', name: 'home_security_disarm', icon: icon_gw_disarm },
]

/** Security mode for a status of the gateway; an unknown status counts as armed at home. */
export const securityModeOf = (status: string) =>
  modes.find(({ value }) => value === status) ?? modes[1]!

const NOTHING_SET = -10055

/** Menu that arms and disarms the house. The header shows the new mode once the gateway reports it. */
export function SecurityMenu({ ref }: { ref: RefObject<DropMenuControl | null> }) {
  const status = useAppSelector(({ gwStore }) => gwStore.gwSecurityStatus)
  const [requestedMode, choose, isWaiting] = useOptimisticValue(status, arm)

  // Reports success to `useOptimisticValue` only for an answer of 0. `NOTHING_SET` closes the menu
  // as well, but shows a hint and counts as not done. After another answer the menu stays open, so
  // the user can choose again.
  async function arm(value: string) {
    const [{ status: answer }] = await sendToGateway(houseCmd('56', value))
    if (answer === 0 || answer === NOTHING_SET) ref.current?.close()
    if (answer === NOTHING_SET) UI.Toast(lan_str('home_security_is_empty'), 2000, false, 'center')
    else if (answer !== 0) showFailure(answer)
    return answer === 0
  }

  // The modes need `keepsOpen` so that the spinner stays visible until `arm` closes the menu.
  return (
    <DropMenu ref={ref} isAtEnd minWidth={190}>
      {modes.map(({ value, name, icon }) => (
        <MenuEntry
          key={value}
          keepsOpen
          label={lan_str(name)}
          picture={icon}
          isCurrent={value === status}
          onPress={() => choose(value)}
        >
          {isWaiting && requestedMode === value ? (
            <ActivityIndicator size="small" color={Colors.green} />
          ) : (
            value === status && <View style={styles.dot} />
          )}
        </MenuEntry>
      ))}
      <View style={styles.line} />
      <MenuEntry
        label={lan_str('message_set')}
        onPress={() => NavigationService.navigate('Security_Set', { securityType: '1' })}
      />
    </DropMenu>
  )
}

const styles = StyleSheet.create({
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: Colors.green },
  line: { height: StyleSheet.hairlineWidth, backgroundColor: Colors.borderColor },
})
