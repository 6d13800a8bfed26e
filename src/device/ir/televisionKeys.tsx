/*
 * Draws the keys of a television's infrared remote and reports each press by the key's name;
 * sending the code is left to the caller. Constant tables describe the top row, the arrows and the
 * channel and volume pairs, and the component maps over them to build the shared round button. The
 * key list of a code set is first reduced to two flags, which decide whether the optional keys in
 * the top row appear. The remaining keys are drawn for every television.
 */
import { type ReactNode } from 'react'
import { Image, StyleSheet, View, type ImageSourcePropType } from 'react-native'

import { isRTL, lan_str, type TextKey } from '@/i18n'
import {
  Colors,
  Directed,
  FittingText,
  Height,
  ImageRegistry,
  Pressable,
  Radius,
  Shadow,
  Space,
  Text,
  Type,
} from '@/ui'

import { usePanelHeight } from '../panels/panelFrame'

const { deviceIcon, common } = ImageRegistry

/** Keys that only some televisions have. */
export interface OptionalKeys {
  signal: boolean
  boot: boolean
}

/**
 * Fallback while the key list of a code set isn't known: the panel then shows both optional keys
 * instead of hiding keys that may work.
 */
export const allKeys: OptionalKeys = { signal: true, boot: true }

/** Optional keys of a television, according to the keys that its code set lists. */
export function optionalKeys(listed: { value: string }[]): OptionalKeys {
  // A list with fewer than two entries counts as having neither key. For example, only "signal"
  // gives false for both, while "power" and "signal" give signal true and boot false.
  const has = (name: string) => listed.length > 1 && listed.some(({ value }) => value === name)
  return { signal: has('signal'), boot: has('boot') }
}

/**
 * `label` is for screen readers and isn't drawn. What is visible comes from `picture` or
 * `children`, and `rotation` turns only the picture.
 */
interface KeyProps {
  label: string
  picture?: ImageSourcePropType
  rotation?: string
  children?: ReactNode
  style?: object
  onPress(): void
}

/**
 * The caller's style comes after the base style, so it can replace the width of 56, as the wide,
 * back and pad keys do.
 */
const Key = ({ label, picture, rotation = '0deg', children, style, onPress }: KeyProps) => (
  <Pressable role="button" aria-label={label} style={[styles.key, style]} onPress={onPress}>
    {picture && (
      <Image source={picture} style={[styles.icon, { transform: [{ rotate: rotation }] }]} />
    )}
    {children}
  </Pressable>
)

/**
 * Large round button for testing whether a code set works with the appliance. It sends the key
 * under test, usually power.
 */
export const PowerKey = ({ disabled, onPress }: { disabled?: boolean; onPress(): void }) => (
  <Pressable
    role="button"
    aria-label={lan_str('infrared_transponder_add_power')}
    disabled={disabled}
    style={[styles.key, styles.power]}
    onPress={onPress}
  >
    <Image source={deviceIcon.ic_tv_power} style={styles.large} />
  </Pressable>
)

/**
 * The name is both the value passed to `onPress` and the lookup in the optional flags. "power" has
 * no flag, so `?? true` keeps it, as it would any other name without one. Pictures are functions,
 * so they are looked up on rendering rather than when the module loads.
 */
const top: [name: string, label: TextKey, picture: () => ImageSourcePropType][] = [
  ['power', 'device_floorheat_open_close', () => deviceIcon.ic_tv_power],
  ['signal', 'device_source', () => deviceIcon.ic_tv_input],
  ['boot', 'device_boot', () => deviceIcon.ic_tv_home],
]

/**
 * `place` is the row and column in a grid of three by three, counted from 0. With cells of 66,
 * "right" at [1, 2] gets top 66 and left 132. The centre belongs to OK. All four share the picture
 * of the up arrow, so `turned` is the clockwise angle from up.
 */
const arrows = [
  { name: 'up', label: 'infrared_tv_up', place: [0, 1], turned: '0deg' },
  { name: 'left', label: 'infrared_tv_left', place: [1, 0], turned: '-90deg' },
  { name: 'right', label: 'infrared_tv_right', place: [1, 2], turned: '90deg' },
  { name: 'down', label: 'infrared_tv_down', place: [2, 1], turned: '180deg' },
] as const

/**
 * Minus comes first, so it is on the left. The sign is only added to the accessibility label, as
 * both keys of a pair would otherwise be announced alike.
 */
const pairs = [
  {
    label: 'infrared_tv_channel',
    keys: [
      ['ch-', '−', () => deviceIcon.ic_tv_channel_down],
      ['ch+', '+', () => deviceIcon.ic_tv_channel_up],
    ],
  },
  {
    label: 'device_music_volume',
    keys: [
      ['vol-', '−', () => deviceIcon.ic_tv_vol_down],
      ['vol+', '+', () => deviceIcon.ic_tv_vol_up],
    ],
  },
] as const

interface TelevisionKeysProps {
  has: OptionalKeys
  /** Called with the key's name in the code library, such as "vol+". */
  onPress(key: string): void
}

/**
 * Keys of a television remote. Not mirrored in right-to-left languages: they stay where a real
 * remote has them.
 */
export function TelevisionKeys({ has, onPress }: TelevisionKeysProps) {
  // A height of 0 or undefined counts as roomy. So 500 gives cells of 50, while 560 or no height
  // gives 66.
  const height = usePanelHeight()
  // Size of each of the nine cells of the navigation pad; smaller if the panel isn't high enough.
  const cell = height && height < ROOMY ? 50 : 66
  const gap = cell < 60 ? Space.s : Space.l
  return (
    <Directed to="ltr" style={[styles.remote, { gap, paddingVertical: gap }]}>
      <View style={styles.row}>
        {top
          .filter(([name]) => has[name as keyof OptionalKeys] ?? true)
          .map(([name, label, picture]) => (
            <View key={name} style={styles.named}>
              <Key label={lan_str(label)} picture={picture()} onPress={() => onPress(name)} />
              <FittingText style={styles.name}>{lan_str(label)}</FittingText>
            </View>
          ))}
      </View>
      <View style={[styles.pad, { width: 3 * cell, height: 3 * cell }]}>
        {arrows.map(({ name, label, place, turned }) => (
          <Key
            key={name}
            label={lan_str(label)}
            picture={common.common_icon_arrow_up}
            rotation={turned}
            style={[
              styles.onPad,
              { width: cell, height: cell, top: place[0] * cell, left: place[1] * cell },
            ]}
            onPress={() => onPress(name)}
          />
        ))}
        <Key
          label="OK"
          style={[styles.onPad, styles.ok, { width: cell, height: cell, top: cell, left: cell }]}
          onPress={() => onPress('ok')}
        >
          <Text style={styles.okText}>OK</Text>
        </Key>
      </View>
      {pairs.map(({ label, keys }) => (
        <View key={label} style={styles.row}>
          <FittingText numberOfLines={2} style={[styles.name, styles.pairName]}>
            {lan_str(label)}
          </FittingText>
          {keys.map(([name, sign, picture]) => (
            <Key
              key={name}
              label={`${lan_str(label)} ${sign}`}
              picture={picture()}
              style={styles.wide}
              onPress={() => onPress(name)}
            />
          ))}
        </View>
      ))}
      <Key
        label={lan_str('device_return')}
        picture={deviceIcon.ic_tv_back}
        style={styles.back}
        onPress={() => onPress('back')}
      />
    </Directed>
  )
}

/** Minimum height of the panel for large keys. */
const ROOMY = 560
/**
 * Keys on the pad are positioned absolutely and add nothing to its size, which is why the pad gets
 * an explicit width and height. The remote is forced to left-to-right, so `name` sets the
 * direction of its text back for right-to-left languages.
 */
const styles = StyleSheet.create({
  remote: { alignItems: 'center', gap: Space.l, padding: Space.l },
  row: { flexDirection: 'row', justifyContent: 'center', gap: Space.l },
  named: { width: 84, alignItems: 'center', gap: Space.xs },
  name: { ...Type.hint, textAlign: 'center', direction: isRTL ? 'rtl' : 'ltr' },
  key: {
    width: 56,
    height: Height.button,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.pill,
    backgroundColor: Colors.grayBgColor,
  },
  power: { width: 112, height: 112, backgroundColor: Colors.white, ...Shadow.card },
  large: { width: 44, height: 44 },
  icon: { width: 24, height: 24 },
  pad: { borderRadius: Radius.pill, backgroundColor: Colors.grayBgColor },
  onPad: { position: 'absolute' },
  ok: { backgroundColor: Colors.white },
  okText: Type.section,
  pairName: { width: 72, alignSelf: 'center' },
  wide: { width: 84 },
  back: { width: 232 },
})
