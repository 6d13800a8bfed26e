/*
 * Chooses between the shared climate panel and a page that leads to the setup, depending on the
 * installation code in attribute 4. The code is read from the record on each render, so the page
 * gives way to the panel as soon as a render sees another code.
 */
import { Image, StyleSheet, View } from 'react-native'

import { NavigationService } from '@/app/navigation'
import { useService } from '@/app/store'
import { lan_str } from '@/i18n'
import { Button, Colors, ImageRegistry, Space, Text, Type } from '@/ui'

import { type ControlViewProps } from '../../panelProps'

import { PanelScroll } from '../panelFrame'

import { ClimatePanel } from './climatePanel'
import { thermostat } from './thermostat'

const NOT_INSTALLED = '0000'

/** Thermostat panel. Until the heating system is set up, it only offers the setup page. */
export function ThermostatControlView(props: ControlViewProps) {
  const { devId, epNum } = props
  const record = useService(devId, epNum)
  // Only the exact code '0000' leads to the setup page. A missing record or code goes to the
  // climate panel, which blocks commands until the state is known. Past this line `record` is
  // certain to exist, so `svcId` can be read from it.
  if (record?.attrId4 !== NOT_INSTALLED) return <ClimatePanel kind={thermostat} {...props} />

  const { svcId } = record
  return (
    <PanelScroll>
      <View style={styles.content}>
        <Image source={ImageRegistry.deviceStateImg.thermostat_unset} style={styles.picture} />
        <Text style={styles.text}>{lan_str('device_82_set')}</Text>
        <Button
          label={lan_str('house_go_to_set')}
          style={styles.button}
          onPress={() => NavigationService.navigate('Thermostat_Setting', { devId, epNum, svcId })}
        />
        <Text style={styles.hint}>{lan_str('device_82_set_hint')}</Text>
      </View>
    </PanelScroll>
  )
}

const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.xl,
    padding: Space.xl,
  },
  picture: { width: 180, height: 180, resizeMode: 'contain' },
  text: { ...Type.row, textAlign: 'center' },
  button: { minWidth: 180 },
  hint: { ...Type.hint, color: Colors.threeFsColor, textAlign: 'center' },
})
