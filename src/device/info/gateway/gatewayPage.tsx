/*
 * Shows the details of a gateway and lets an administrator rename it, set the time zone of the
 * main gateway, or delete a gateway that isn't the main one. The route supplies the id, icon,
 * state and first name; hooks add the facts, time zone, IP address and versions for that id. A
 * rename happens on another page, which hands the new name back through `setNewName`.
 */
import { useState } from 'react'
import { Image, StyleSheet } from 'react-native'

import { NavigationService, useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { useAppSelector, useHouse } from '@/app/store'
import { lan_str } from '@/i18n'
import { Button, Page, Row, RowArrow, RowText, RowValue, Section, Space, UI, useBusy } from '@/ui'

import { useDevice } from '../../nameAndIcon/useDevice'
import { pictureOf } from '../../pictureOf'
import { useGatewayFacts } from '../../settings/gateway/facts'
import { Fact } from '../../fact'
import { getBrandName, getManuName } from '../deviceInfoText'
import { deleteGateway } from '../../settings/removal'
import { useDeviceFacts } from '../useDeviceFacts'
import { useGatewayUpgrade } from '../versions'

export interface GatewayInfoParams {
  gwInfo: { item: { gwId: string; name: string; icon: string; state: number } }
}

interface SettingProps {
  label: string
  value: string
  canChange: boolean
  disabled: boolean
  onPress(): void
}

/**
 * Without `canChange` the row is plain text: it has no arrow or press handler, and `disabled` has
 * no effect. With it, a disabled row keeps its arrow.
 */
const Setting = ({ label, value, canChange, disabled, onPress }: SettingProps) => (
  <Row disabled={canChange && disabled} onPress={canChange ? onPress : undefined}>
    <RowText>{label}</RowText>
    <RowValue>{value}</RowValue>
    {canChange && <RowArrow />}
  </Row>
)

/** Page with details and settings of a gateway. */
export function GatewayInfoPage({ route, navigation }: ScreenProps<'Mine_GatewayInfo'>) {
  const { gwId, icon, state, ...item } = route.params.gwInfo.item
  // The default hides the changes and the delete button while the role isn't known.
  const { mainGwId, isAdmin = false } = useHouse()
  const language = useAppSelector(({ appState }) => appState.curLanguage)
  const [newName, setNewName] = useState(item.name)
  // The name from `useDevice` comes first. `newName` covers a gateway without one there: it starts
  // as the name from the route and is replaced after a rename, so the page doesn't keep showing
  // the old name.
  const name = useDevice(gwId).name || newName
  const [isDeleting, run] = useBusy()
  const whenOnTop = useWhenOnTop()
  const facts = useDeviceFacts(gwId)
  const { zoneName, chooseZone, ip } = useGatewayFacts(gwId, false)
  const { current, newest, isUpgrading, upgrade } = useGatewayUpgrade(gwId)
  // Any different version counts as an upgrade here; the numbers aren't compared (unlike
  // `isNewer`).
  const canUpgrade = !!newest && newest !== current
  // Converted to text because it is compared with model names below. The placeholder matches
  // neither of them, so a main gateway whose model isn't loaded yet still gets the time zone row.
  const model = String(facts.model ?? '--')
  // Decides two things below: only the main gateway can have the time zone row, and only other
  // gateways get the delete button.
  const isMain = gwId === mainGwId
  // Shared by the name and time zone rows. The state is the one passed in when the page was
  // opened, so a gateway that comes online later stays disabled until the page is opened again
  // with a new state.
  const change = { canChange: isAdmin, disabled: Number(state) !== 1 }

  async function remove() {
    const isSure = await UI.confirm({
      title: lan_str('house_delete_gateway'),
      bodyText: lan_str('house_delete_gateway_hint'),
    })
    // Goes back only after a successful deletion; otherwise the page stays open and the button can
    // be used again.
    if (isSure && (await deleteGateway({ devId: gwId }))) whenOnTop(navigation.goBack)
  }

  return (
    <Page title={lan_str('mine_set')}>
      <Image source={pictureOf(icon)} style={styles.picture} resizeMode="contain" />
      <Section>
        <Setting
          {...change}
          label={lan_str('mine_nickname')}
          value={name}
          onPress={() =>
            NavigationService.navigate('Mine_ChangeGatewayName', {
              gwName: name,
              gwId,
              refreshName: setNewName,
            })
          }
        />
        <Fact label={lan_str('house_model')} value={model} />
        <Fact label={lan_str('house_version')} value={current || '--'} />
        {canUpgrade && (
          <Row disabled={isUpgrading} onPress={() => void upgrade()}>
            <RowText hint={lan_str(isUpgrading ? 'house_upgrade_ing' : 'house_upgrade')}>
              {lan_str('house_new_version')}
            </RowText>
            <RowValue isUrgent>{newest}</RowValue>
          </Row>
        )}
        {isMain && !['gwq48', 'gwq49'].includes(model) && (
          <Setting
            {...change}
            label={lan_str('house_time_zone')}
            value={zoneName}
            onPress={chooseZone}
          />
        )}
        <Fact label="IP" value={ip} />
        {language === 'cn' && (
          <>
            <Fact label={lan_str('house_brand')} value={getBrandName(facts.brand)} />
            <Fact label={lan_str('house_manufacturer')} value={getManuName(facts.maker)} />
          </>
        )}
      </Section>
      {isAdmin && !isMain && (
        <Button
          busy={isDeleting}
          label={lan_str('house_delete_gateway')}
          danger
          style={styles.button}
          onPress={() => void run(remove)}
        />
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  picture: { alignSelf: 'center', width: 120, height: 120, marginTop: Space.l },
  button: { margin: Space.l },
})
