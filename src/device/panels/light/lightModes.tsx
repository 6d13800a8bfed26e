/*
 * Lists the modes stored in the light as pills and links to the screens that add and edit them.
 * The light type names the attributes, built-in names and routes, while the record supplies the
 * modes and the current id. A tap goes through `set`, which gets the new current id as an
 * optimistic value together with the command.
 */
import { Image, StyleSheet, View } from 'react-native'

import { NavigationService } from '@/app/navigation'
import { useAppSelector } from '@/app/store'
import { attribute } from '@/app/store/record'
import { lan_str } from '@/i18n'
import { Colors, ImageRegistry, Pressable, Text } from '@/ui'

import { type Panel } from '../usePanel'

import { modeName, modesOf } from './modes'
import { type LightType } from './lightTypes'

/**
 * Attributes that change when a mode is selected: brightness, colour, and the levels of the white
 * lamps. Setting them to `undefined` drops their optimistic values.
 */
const modeAttributes = {
  attrId2: undefined,
  attrId3: undefined,
  attrId8: undefined,
  attrId9: undefined,
}

interface LightModesProps extends Panel {
  /**
   * Must match the service of `record`, because the attribute ids for the list and the current
   * mode come from here.
   */
  type: LightType
}

/** Buttons for the modes that are stored in the light. A tap activates a mode. */
export function LightModes({ record, type, set }: LightModesProps) {
  // Read through a selector, so a change of language lays the pills out again.
  const isChinese = useAppSelector(({ appState }) => appState.curLanguage === 'cn')
  const { current, needs, addRoute, listRoute } = type.modes
  const modes = modesOf(record, type)

  const perRow = isChinese ? 4 : 3
  // Two rows: 8 modes in Chinese, 6 otherwise. Further modes aren't drawn. The add button needs a
  // free place, so with five modes in rows of three it takes the sixth.
  const maxModes = 2 * perRow
  // Types without `needs` can always be edited. For the others, a missing record or command list
  // hides both the add button and the edit link.
  const canEdit = !needs || !!record?.cmds?.includes(needs)
  // Only fades the label of the add button; the button still works while the light is off.
  const isOff = record?.attrId1 === '0'
  // Route parameters that identify the light. The add route also gets `viewType`, while the list
  // route takes them unchanged.
  const endpoint = {
    devId: record?.devId,
    epNum: record?.ep,
    svcId: record?.svcId,
    isColor: type.disc === 'colour',
  }

  // Three per row gives 33.33…%. `as const` keeps the template literal type that a percentage
  // width needs; a plain `string` wouldn't type-check.
  const tag = [styles.tag, { width: `${100 / perRow}%` as const }]
  return (
    <View style={styles.modes}>
      <View style={styles.tags}>
        {modes.slice(0, maxModes).map((mode) => {
          // Ids may be numbers while attributes are text, so a strict comparison needs the
          // conversion.
          const isCurrent = String(mode.id) === attribute(record, current)
          // For a dimmer, a tap on mode 2 sets `attrId7` to '2' and sends command 11 with the id
          // in its original type. The old brightness and colour are dropped at the same time, as
          // the mode brings its own.
          return (
            <Pressable
              key={mode.id}
              role="button"
              aria-pressed={isCurrent}
              style={tag}
              onPress={() =>
                void set(
                  { ...modeAttributes, [`attrId${current}`]: String(mode.id) },
                  { cmdId: '11', cmdValue: mode.id },
                )
              }
            >
              <View style={[styles.pill, isCurrent && styles.pillOn]}>
                <Text style={[styles.name, isCurrent && styles.nameOn]} numberOfLines={2}>
                  {modeName(mode, type)}
                </Text>
              </View>
            </Pressable>
          )
        })}
        {canEdit && modes.length < maxModes && (
          <Pressable
            role="button"
            style={tag}
            onPress={() => NavigationService.navigate(addRoute, { ...endpoint, viewType: 'add' })}
          >
            <View style={styles.pill}>
              <Image source={ImageRegistry.deviceIcon.icon_dimming_addMode} style={styles.add} />
              <Text style={[styles.name, isOff && styles.nameOff]} numberOfLines={1}>
                {lan_str('house_add')}
              </Text>
            </View>
          </Pressable>
        )}
      </View>
      {canEdit && modes.length > 0 && (
        <Pressable
          role="link"
          style={styles.edit}
          onPress={() => NavigationService.navigate(listRoute, endpoint)}
        >
          <Text style={styles.editText}>{lan_str('device_edit_1')}</Text>
        </Pressable>
      )}
    </View>
  )
}

/**
 * The fixed pill height of 44 has room for two lines of 15, so long names don't make rows uneven.
 */
const styles = StyleSheet.create({
  modes: { paddingHorizontal: 12 },
  tags: { flexDirection: 'row', flexWrap: 'wrap' },
  tag: { padding: 4 },
  pill: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingHorizontal: 6,
    borderRadius: 22,
    backgroundColor: Colors.grayBgColor,
  },
  pillOn: { backgroundColor: Colors.greenGround },
  name: { flexShrink: 1, fontSize: 12, lineHeight: 15, textAlign: 'center' },
  nameOn: { color: Colors.white },
  nameOff: { color: Colors.faintText },
  add: { width: 18, height: 18 },
  edit: { height: 44, alignSelf: 'center', justifyContent: 'center', paddingHorizontal: 24 },
  editText: { color: Colors.greenText, fontSize: 15 },
})
