/*
 * Draws the nearby gateways as radio rows but keeps no selection itself: `chosen` comes from the
 * parent, and each press is reported through `onChoose`.
 */
import { StyleSheet } from 'react-native'

import { captioned, lan_str, withRTLMark } from '@/i18n'
import { Colors, Row, RowCheck, RowText, Section, Text, Type } from '@/ui'

import { GatewayIcon } from './gatewayIcon'
import { type NearbyGateway } from './useNearby'

/** Whether the gateway belongs to the maker's older generation. */
export const isOld = ({ protocol }: NearbyGateway) => protocol === 3

interface NearbyListProps {
  gateways: NearbyGateway[]
  chosen: NearbyGateway | undefined
  /**
   * Gets `undefined` when the user presses the selected row again, which clears the selection.
   */
  onChoose(gateway: NearbyGateway | undefined): void
}

/** List of gateways nearby, of which one can be selected. */
export const NearbyList = ({ gateways, chosen, onChoose }: NearbyListProps) => (
  <Section>
    {gateways.map((gateway) => {
      const { devId, devType, devName, bind } = gateway
      // Compares ids, not objects, because `useOtherGateways` builds new objects on each call, so
      // a selected gateway would no longer be identical to its row.
      const isChosen = devId === chosen?.devId
      // For protocol 3, the id and a version hint take the place of the model name.
      const name = isOld(gateway) ? withRTLMark(devId + lan_str('upgrade_low_version')) : devName
      return (
        <Row
          key={devId}
          isRadio
          isChosen={isChosen}
          onPress={() => onChoose(isChosen ? undefined : gateway)}
        >
          <GatewayIcon devType={devType} />
          <RowText hint={captioned('house_gatewayid', devId)}>{name}</RowText>
          {bind === 0 && <Text style={styles.isNew}>{lan_str('house_new')}</Text>}
          <RowCheck />
        </Row>
      )
    })}
  </Section>
)

const styles = StyleSheet.create({ isNew: { ...Type.small, color: Colors.red } })
