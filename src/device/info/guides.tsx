/*
 * Renders static help pages from translated texts and pictures. Two of them fill in the shared
 * `Guide` layout, and the other two build their own page from a constant list of translation keys.
 * They take no props and read no device data, so they can be shown for any device. The constants
 * hold keys instead of texts, so `lan_str` runs at each render and not once when the module loads.
 */
import { type ReactNode } from 'react'
import { Image, StyleSheet, type ImageSourcePropType } from 'react-native'

import { NavigationService } from '@/app/navigation'
import { lan_str, type TextKey } from '@/i18n'
import {
  Button,
  Colors,
  ImageRegistry,
  Page,
  RowArrow,
  RowIcon,
  RowText,
  Row,
  Section,
  Space,
  Text,
  Type,
} from '@/ui'

import { Fact } from '../fact'

interface GuideProps {
  /**
   * Without a title the page gets an empty one, as in `LanGuide`.
   */
  title?: TextKey
  picture: ImageSourcePropType
  heading: TextKey
  /**
   * Shown below the paragraphs, which lets a page end with a second heading and its answer, or
   * with a button.
   */
  children?: ReactNode
  /**
   * Shown in this order. Each entry is also the React key of its paragraph, so it must not occur
   * twice in one guide.
   */
  paragraphs: TextKey[]
}

const Guide = ({ title, picture, heading, paragraphs, children }: GuideProps) => (
  <Page title={title ? lan_str(title) : ''} style={styles.page} contentStyle={styles.content}>
    <Image source={picture} style={styles.picture} resizeMode="contain" />
    <Text role="heading" style={styles.heading}>
      {lan_str(heading)}
    </Text>
    {paragraphs.map((key) => (
      <Text key={key} style={styles.paragraph}>
        {lan_str(key)}
      </Text>
    ))}
    {children}
  </Page>
)

/** Help page: how a repeater extends the range of the gateway. */
export const RepeaterGuide = () => (
  <Guide
    title="binding_switch_hint"
    picture={ImageRegistry.deviceStateImg.svc_48_instructions_img}
    heading="device_repeater_instructions_1"
    paragraphs={['device_repeater_instructions_2', 'device_repeater_instructions_3']}
  >
    <Text role="heading" style={styles.question}>
      {lan_str('device_repeater_instructions_4')}
    </Text>
    <Text style={styles.paragraph}>{lan_str('device_repeater_instructions_5')}</Text>
  </Guide>
)

/**
 * Labels of the fact rows, from top to bottom. They double as React keys, so they have to differ
 * from each other.
 */
const cameraFacts: TextKey[] = [
  'device_lock_camera_number',
  'device_camera_version',
  'device_camera_wifi_name',
  'battery_power',
  'house_version',
  'house_brand',
  'house_manufacturer',
  'device_signal_strength',
]

/**
 * Overview of the details that locks with a camera have, without values. The page of each lock
 * shows its values and name, and has a button to delete the lock.
 */
export const LockCameraGuide = () => (
  <Page title={lan_str('visual_intelligent_lock')}>
    <Section>
      <Row>
        <RowIcon source={undefined} />
        <RowText>{lan_str('device_set_name')}</RowText>
        <RowArrow />
      </Row>
      {cameraFacts.map((key) => (
        <Fact key={key} label={lan_str(key)} value="--" />
      ))}
    </Section>
    <Button disabled label={lan_str('device_delete')} style={styles.delete} onPress={() => {}} />
  </Page>
)

/** Help page: why the app uses the local network. */
export const LanGuide = () => (
  <Guide
    picture={ImageRegistry.homeView.lan_tip_view}
    heading="home_gw_status"
    paragraphs={['home_gw_status_1', 'home_gw_status_2']}
  >
    <Button
      label={lan_str('app_determine')}
      style={styles.button}
      onPress={NavigationService.goBack}
    />
  </Guide>
)

/**
 * One section per pair, in this order. The first key is the text of the row and the React key of
 * the section, so two pairs can't share it; the second is the hint of the row.
 */
const answers: [kind: TextKey, answer: TextKey][] = [
  ['device_search_switch', 'device_search_switch_hint'],
  ['device_search_curtain', 'device_search_curtain_hint'],
  ['device_search_other', 'device_light_10s_hint'],
]

/** Help page: how each type of device identifies itself when the user searches for it. */
export const FindAnswerPage = () => (
  <Page title={lan_str('device_search_device')}>
    <Text style={styles.band}>{lan_str('device_search_device_hint')}</Text>
    {answers.map(([kind, answer]) => (
      <Section key={kind}>
        <Row>
          <RowText hint={lan_str(answer)}>{lan_str(kind)}</RowText>
        </Row>
      </Section>
    ))}
  </Page>
)

/**
 * `content` centres its children, so `button` needs `alignSelf: 'stretch'` to span the width. The
 * picture takes the full width of a narrow page but stops at 320, and `contain` fits the image
 * within the height of 145 without cropping it.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: Colors.white },
  content: { alignItems: 'center', gap: Space.l, padding: Space.xl },
  picture: { width: '100%', maxWidth: 320, height: 145, marginTop: Space.xl },
  heading: { ...Type.title, textAlign: 'center' },
  question: { ...Type.section, marginTop: Space.l, textAlign: 'center' },
  paragraph: { ...Type.body, color: Colors.threeFsColor, lineHeight: 21, textAlign: 'center' },
  button: { alignSelf: 'stretch', marginTop: Space.xxl },
  delete: { margin: Space.l },
  band: { ...Type.body, padding: Space.l, paddingBottom: 0, color: Colors.threeFsColor },
})
