/*
 * Draws two cards: one plays a chosen sound, the other sets the colour and mode of a light. A
 * sound press sends the id of the sound and shows its feedback on the same tile. The light
 * controls take the present colour and mode from the record and send both in one "colour#mode"
 * value, so each control needs the current value of the part it leaves alone. With that value they
 * pass the attribute that the press is meant to change.
 */
import { Image, StyleSheet, View } from 'react-native'

import { NavigationService } from '@/app/navigation'
import { attribute } from '@/app/store/record'
import { lan_str } from '@/i18n'
import {
  Colors,
  FittingText,
  Height,
  ImageRegistry,
  Pressable,
  Radius,
  Space,
  Text,
  Type,
} from '@/ui'

import { type ControlViewProps } from '../../panelProps'

import { PanelFrame } from '../panelFrame'
import { usePressFeedback } from '../usePressFeedback'
import { usePanel } from '../usePanel'

import { light, LIGHT_OFF, lightList, lightModeList, sounds } from './sounds'

const { icon_mini_line, icon_mini_tip } = ImageRegistry.deviceIcon

/** Panel of a chime with twelve sounds and a coloured light. */
export function DoorbellGatewayView(props: ControlViewProps) {
  // Sounds go through `send` with a command alone, as neither attribute read here tells which
  // sound was played. Light changes go through `set`, which also gets the attribute value that the
  // command should lead to.
  const { record, send, set } = usePanel(props)
  // Feedback is keyed by the id of the sound, so ids must be unique: two tiles with the same id
  // would share one indicator.
  const { press, indicatorFor } = usePressFeedback()
  // Holds a code such as '03', matched as text against `lightList`. A value that isn't in the list
  // leaves all swatches unmarked.
  const colour = attribute(record, 1)
  // One attribute tells both how the light moves and that it is off. Switching off therefore
  // replaces the mode, and the panel can't tell afterwards which one was active.
  const mode = attribute(record, 2)
  // Colour and mode travel in one command, but `outcome` names just the attribute that was picked:
  // choosing '02' in mode '04' passes attrId1 '02' with the value '02#04'. From the dark, the same
  // press sends '02#05' and still names only the colour, because the mode that follows isn't known
  // here.
  const setLight = (outcome: Parameters<typeof set>[0], cmdValue: string) =>
    set(outcome, { cmdId: '2', cmdValue })
  // Only the exact off code counts as dark; an empty mode leaves the mode buttons enabled. While
  // it is dark those buttons are dimmed and disabled, so picking a colour is the way to light it
  // again from this panel.
  const isDark = mode === LIGHT_OFF

  return (
    <PanelFrame record={record}>
      <View style={styles.content}>
        <View style={styles.card}>
          <Text role="heading" style={styles.heading}>
            {lan_str('doorbell_gateway_sound_audition')}
          </Text>
          <View style={styles.sounds}>
            {sounds.map(({ id, name, use, color }) => (
              <Pressable
                key={id}
                role="button"
                style={[styles.sound, { backgroundColor: color }]}
                onPress={() => void press(id, () => send({ cmdId: '1', cmdValue: id }))}
              >
                <FittingText style={styles.name} numberOfLines={3}>
                  {lan_str(name)}
                </FittingText>
                <Image source={icon_mini_line} style={styles.line} />
                <FittingText style={styles.use} numberOfLines={3}>
                  {lan_str(use)}
                </FittingText>
                {indicatorFor(id)}
              </Pressable>
            ))}
          </View>
          <Pressable
            role="link"
            hitSlop={Space.m}
            style={styles.tip}
            onPress={() => NavigationService.navigate('Linkage_Task', { viewType: 'create' })}
          >
            <Image source={icon_mini_tip} style={styles.tipIcon} />
            <Text style={styles.tipText}>
              {lan_str('doorbell_gateway_smart_set_1')}
              <Text style={styles.link}>{lan_str('doorbell_gateway_smart_set_2')}</Text>
            </Text>
          </Pressable>
        </View>
        <View style={styles.card}>
          <View style={styles.head}>
            <Text role="heading" style={styles.heading}>
              {lan_str('home_light')}
            </Text>
            <Pressable
              role="button"
              hitSlop={Space.s}
              style={styles.off}
              onPress={() => setLight({ attrId2: LIGHT_OFF }, light.off(colour))}
            >
              <Text style={styles.offText}>{lan_str('smart_closed_2')}</Text>
            </Pressable>
          </View>
          <View style={[styles.row, styles.colours]}>
            {lightList.map(({ code, name, color }) => (
              <Pressable
                key={code}
                role="radio"
                aria-checked={code === colour}
                aria-label={lan_str(name)}
                style={[
                  styles.ring,
                  code === colour && {
                    borderColor: color === Colors.white ? Colors.littleGray : color,
                  },
                ]}
                onPress={() => setLight({ attrId1: code }, light.coloured(code, mode))}
              >
                <View style={[styles.swatch, { backgroundColor: color }]} />
              </Pressable>
            ))}
          </View>
          <View style={[styles.row, isDark && styles.dark]}>
            {lightModeList.map(({ code, name }) => {
              // No button is current while the light is off, since '00' isn't in `lightModeList`.
              const isCurrent = code === mode
              return (
                <Pressable
                  key={code}
                  role="radio"
                  aria-checked={isCurrent}
                  disabled={isDark}
                  style={[styles.mode, isCurrent && styles.current]}
                  onPress={() => setLight({ attrId2: code }, light.moving(code, colour))}
                >
                  <FittingText
                    style={[styles.modeName, isCurrent && styles.currentName]}
                    numberOfLines={2}
                  >
                    {lan_str(name)}
                  </FittingText>
                </Pressable>
              )
            })}
          </View>
        </View>
      </View>
    </PanelFrame>
  )
}

/**
 * Four sound tiles would need 120% of the width, so a row holds three at most, and `flexGrow`
 * stretches them to fill it. A swatch's ring is 48 wide with a border of 2, which leaves 44 inside
 * and a gap of 2 around the swatch of 40. The border is present but clear when unselected, so
 * selecting a colour doesn't shift the layout.
 */
const styles = StyleSheet.create({
  content: { gap: Space.m, padding: Space.m },
  card: {
    gap: Space.m,
    padding: Space.m,
    borderRadius: Radius.card,
    backgroundColor: Colors.grayBgColor,
  },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  heading: Type.section,
  sounds: { flexDirection: 'row', flexWrap: 'wrap', gap: Space.s },
  sound: {
    flexBasis: '30%',
    flexGrow: 1,
    minHeight: 80,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Space.xs,
    paddingHorizontal: 2,
    paddingVertical: Space.xs,
    borderRadius: Radius.tile,
  },
  name: { ...Type.small, fontWeight: '600', textAlign: 'center' },
  line: { width: 40, height: 2 },
  use: { ...Type.tiny, textAlign: 'center' },
  tip: { flexDirection: 'row', gap: Space.s },
  tipIcon: { width: 18, height: 18 },
  tipText: { ...Type.hint, flex: 1, color: Colors.threeFsColor },
  link: { ...Type.hint, color: Colors.greenText, textDecorationLine: 'underline' },
  off: {
    minWidth: 56,
    alignItems: 'center',
    paddingHorizontal: Space.m,
    paddingVertical: Space.xs,
    borderRadius: Radius.pill,
    backgroundColor: Colors.white,
  },
  offText: { ...Type.body, color: Colors.red },
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: Space.s },
  colours: { flexWrap: 'wrap', gap: Space.xs },
  dark: { opacity: 0.5 },
  ring: {
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 24,
    borderColor: Colors.clear,
  },
  swatch: { width: 40, height: 40, borderRadius: 20 },
  mode: {
    flex: 1,
    minHeight: Height.touch,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Space.xs,
    borderRadius: Radius.tile,
    backgroundColor: Colors.white,
  },
  current: { backgroundColor: Colors.greenGround },
  modeName: { ...Type.small, color: Colors.threeFsColor, textAlign: 'center' },
  currentName: { color: Colors.white },
})
