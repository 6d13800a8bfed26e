/*
 * Builds the setting pages of cameras from tables of rows. A factory pairs a title with a table
 * and returns a screen component, which looks up the record that the route names and passes it
 * with the rows to the shared setting page. One page adds example pictures, and the last has no
 * rows at all, only a message.
 */
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { useService } from '@/app/store'
import { SettingPage } from '@/device/settings/settingPage'
import { type SettingRow } from '@/device/settings/settingRow'
import { lan_str, type TextKey } from '@/i18n'
import { Colors, EmptyState, ImageRegistry, Page, Radius, Space, Text, Type } from '@/ui'

import * as tables from './tables'

/**
 * Call this at module level, as below: each call creates a new component type, so calling it while
 * rendering would make React unmount and rebuild the page each time. `More` gets no props, so it
 * can't depend on the record.
 */
const tablePage = (title: TextKey, rows: SettingRow[], More?: () => React.ReactNode) =>
  function CameraSettingPage({ route }: ScreenProps<'LC_NightSet'>) {
    const record = useService(route.params.devId, route.params.epNum)
    return (
      <SettingPage title={title} rows={rows} record={record}>
        {More && <More />}
      </SettingPage>
    )
  }

const { icon_camera_wideDynamic, icon_camera_wideDynamic_normal, icon_notDevice } =
  ImageRegistry.deviceIcon

/**
 * The caption also serves as the React key, so no caption may occur twice.
 */
const examples: [picture: ImageSourcePropType, caption: TextKey][] = [
  [icon_camera_wideDynamic_normal, 'camera_kx64_hdr_2'],
  [icon_camera_wideDynamic, 'camera_kx64_hdr_1'],
]

/** Example pictures without and with wide dynamic range (HDR). */
const Examples = () => (
  <View style={styles.examples}>
    {examples.map(([picture, caption]) => (
      <View key={caption} style={styles.example}>
        <Image source={picture} style={styles.picture} resizeMode="cover" />
        <Text style={styles.caption}>{lan_str(caption)}</Text>
      </View>
    ))}
  </View>
)

/**
 * The two night pages share a title and differ only in their table.
 */
export const NightPage = tablePage('camera_night_set', tables.night)
export const NightModePage = tablePage('camera_night_set', tables.nightMode)
export const FillLightPage = tablePage('outdoor_camera_light_set', tables.fillLight)
export const WideRangePage = tablePage('kx63_adjust', tables.wideRange, Examples)
export const SpotlightPage = tablePage('camera_kx64_spotlight', tables.spotlight)
export const SoundPage = tablePage('camera_sound_detection', tables.sound)
export const MovementPage = tablePage('ai_camera_motion_detection', tables.movement)

/** Placeholder: noise reduction can't be set in the app. */
export const NoisePage = () => (
  <Page noScrollView title={lan_str('kx63_noise_reduction')}>
    <EmptyState picture={icon_notDevice} text={lan_str('kx63_noise_reduction_not_here')} />
  </Page>
)

const styles = StyleSheet.create({
  examples: { gap: Space.l, padding: Space.l },
  example: { gap: Space.s },
  picture: { width: '100%', height: 150, borderRadius: Radius.card },
  caption: { ...Type.hint, color: Colors.threeFsColor, textAlign: 'center' },
})
