/*
 * Shows the units of a large panel as a sortable strip and writes them back on saving. All edits
 * go into a draft, where switches are split into pairs and `adder` stands for the "Add" button;
 * `joinSwitches` turns that into the stored form. Picking an item takes a detour: `add` notes the
 * request, opens a picker screen, and the `useResult` handler applies what comes back. The user's
 * own pictures are uploaded as soon as they are chosen, before the units are saved.
 */
import { useNavigation } from '@react-navigation/native'
import { useLayoutEffect, useRef } from 'react'
import { StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import {
  leaveWithoutPrompt,
  NavigationService,
  useWhenOnTop,
  useLeaveGuard,
  useResult,
  type ScreenProps,
} from '@/app/navigation'
import { useService } from '@/app/store'
import { confirmOverwrite } from '@/app/saving/confirmOverwrite'
import { isSameValue } from '@/app/saving/isSameValue'
import { lan_str } from '@/i18n'
import { PhotoSheet, type PhotoSource } from '@/mine/photos'
import {
  Colors,
  Height,
  inLandscape,
  LANDSCAPE_BAR,
  Page,
  Pressable,
  SortableList,
  SortableScrollView,
  Space,
  Text,
  Type,
  useBusy,
  useDraft,
  useFrame,
  type ModalControl,
} from '@/ui'
import { isDeepEqual } from '@/ui/isDeepEqual'

import { inOrderOf, keysOf } from '../keys'
import { PanelLoader } from '../panelLoader'
import { changeDocument, entriesOf, type Panel } from '../panelDocument'
import { type TakesPicked } from '../pickers/pick'
import { uploadOwnPicture } from '../largePanel/ownPicture'
import { useBackgrounds } from '../largePanel/useBackgrounds'

import { askForAddOption, askForPicture } from './choosers'
import { allAddOptions, kindOf, addOptionOf, widthOf, type AddOptionName } from './kinds'
import { AddColumn, UnitColumn } from './unitColumn'
import {
  adder,
  curtainsIn,
  isUnit,
  splitSwitches,
  joinSwitches,
  unitsOf,
  withSlot,
  withUnits,
  type Unit,
} from './units'

export type UnitsEditorParams = Panel & TakesPicked

/** Sizes to which the user's own pictures are cropped. */
const frames = { wide: { width: 525, height: 220 }, square: { width: 300, height: 300 } }

/**
 * Messages for the limit of two items, by the `from` of the add option.
 */
const onlyTwo = {
  device: 'panel_only_two_devices',
  scene: 'panel_only_two_scenes',
  tile: 'panel_only_two_tiles',
} as const

/**
 * Has to be the name of this screen's route, since the pickers receive it as `editor`.
 */
const EDITOR = 'ZuzezI_Setting'

export const UnitsEditorView = inLandscape(
  (props: ScreenProps<'ZuzezI_Setting'>) => (
    <PanelLoader {...props.route.params} title={lan_str('vudavo_screen_management')}>
      <UnitsEditor {...props} />
    </PanelLoader>
  ),
  true,
)

const Title = () => (
  <>
    <Text role="heading" style={styles.title}>
      {lan_str('vudavo_screen_management')}
    </Text>
    <Text style={styles.hint}>{lan_str('home_shortcut_mobile')}</Text>
  </>
)

/** Maximum height of a unit; a taller one would no longer look as it does on the panel. */
const MAX_HEIGHT = 440

/**
 * Editor for large panels with first-generation firmware. Their content is a single list of units:
 * blocks with slots for items.
 */
function UnitsEditor({ route, navigation }: ScreenProps<'ZuzezI_Setting'>) {
  const { devId, epNum } = route.params
  const record = useService(devId, epNum)
  // Without a value here the draft starts with `adder` alone, and the text beside it says that the
  // layout is foreign rather than empty.
  const known = entriesOf(record?.attrId1, isUnit)
  const { draft, edit, opened } = useDraft(() => {
    // `stored` keeps the units as they were read, before splitting, so that `save` can compare
    // them with the panel's present content.
    const stored = known ?? []
    return { stored, units: [...splitSwitches(stored), adder] }
  })
  const { units } = draft
  const change = (index: number, unit: Unit) =>
    edit({ units: units.map((one, i) => (i === index ? unit : one)) })
  // `run` wraps both saving and the upload of an own picture, so the save button is disabled
  // during either.
  const [isSaving, run] = useBusy()
  const whenOnTop = useWhenOnTop()
  // Compares the joined forms, so splitting alone isn't a change. Moving `adder` counts only if it
  // affects the result: between the pairs 1, 2 and 3, 4 it turns one stored unit of four switches
  // into two units.
  useLeaveGuard(!isDeepEqual(joinSwitches(units), joinSwitches(opened.units)))

  const pictures = {
    wide: useBackgrounds('wide').pictures,
    square: useBackgrounds('square').pictures,
  }
  // The fallback to `wide` has no effect on units without a picture, as `unitsOf` and `withSlot`
  // ignore `bg` for them. The result is `undefined` until the pictures are loaded, and the unit
  // then gets no background.
  const firstPicture = (type: string) => pictures[kindOf({ type })?.picture ?? 'wide'][0]

  /**
   * What the user is selecting in the picker: an item for a slot of the unit at `index`, or items
   * for new units if there is no `index`.
   */
  const request = useRef<{ option: AddOptionName; index?: number; slot: number }>(undefined)
  useResult(route, 'picked', (picked) => {
    const { option, index, slot } = request.current ?? { option: 'light', slot: 0 }
    const [first] = picked
    const unit = index === undefined ? undefined : units[index]
    const bg = firstPicture(addOptionOf(option).type)
    // A slot takes just the first picked item. Without an `index`, all picked items become new
    // units before the last column.
    if (index !== undefined && unit && first) change(index, withSlot(unit, slot, option, first, bg))
    else edit({ units: withUnits(units, unitsOf(option, picked, bg)) })
  })

  /** Lets the user fill a free slot of a unit, or add new units if no unit is given. */
  async function add(names: AddOptionName[], index?: number, slot = 0) {
    // The sheet is skipped if there is nothing to choose: a free slot in `curtain2` takes only
    // `middle`. An empty list gives `undefined` and ends here.
    const option = names.length > 1 ? await askForAddOption(names) : names[0]
    if (!option) return
    // Has to be set before the picker opens, because the handler for the result reads it to know
    // where the items belong.
    request.current = { option, index, slot }
    const { from, type, services = [] } = addOptionOf(option)
    const unit = index === undefined ? undefined : units[index]
    // New units with two slots are made one at a time, hence the limit of two items. A new `light`
    // falls under it, a new `lock` doesn't.
    const isPair = !unit && kindOf({ type })?.slots === 2
    const most = isPair ? { count: 2, text: lan_str(onlyTwo[from]) } : undefined
    const params = { editor: EDITOR, isSingle: !!unit, most } as const
    // Keeps a curtain that is already in the unit from being picked for its other slot as well.
    // Used only when filling a slot.
    const barred = unit && curtainsIn(unit)
    if (from === 'scene') NavigationService.navigate('ZuzezI_AddScene', params)
    else if (from === 'tile') {
      // `moodGroup` and `group` both pick tiles, but the first is restricted to `moodLights`.
      const ofSubRooms = option === 'moodGroup' ? 'moodLights' : 'all'
      NavigationService.navigate('ZuzezI_AddTile', { ...params, ofSubRooms })
    } else
      NavigationService.navigate('ZuzezI_AddDev', { ...params, type: 'zuzezI', services, barred })
  }

  const sheet = useRef<ModalControl>(null)
  // Index of the unit whose picture is being chosen. `PhotoSheet` reports only the photo source,
  // so `takeOwn` reads the unit's position from here.
  const pictured = useRef(0)
  async function choosePicture(index: number) {
    pictured.current = index
    const kind = kindOf(units[index]!)?.picture ?? 'wide'
    const chosen = await askForPicture(kind, pictures[kind])
    // `own` only opens the next sheet; the unit changes later, in `takeOwn`. If nothing is chosen,
    // the picture stays.
    if (chosen === 'own') sheet.current?.open()
    else if (chosen) change(index, { ...units[index], bg: chosen.url })
  }
  async function takeOwn(source: PhotoSource) {
    const index = pictured.current
    const unit = units[index]!
    // The crop follows the unit's kind: 525 x 220 for two curtains, 300 x 300 for `curtain1`.
    // Without a resulting URL the old background remains.
    const bg = await uploadOwnPicture(source, frames[kindOf(unit)?.picture ?? 'wide'])
    if (bg) change(index, { ...unit, bg })
  }

  async function save() {
    const isSaved = await changeDocument({ devId, epNum }, isUnit, async (present, isRetry) => {
      const edited = joinSwitches(units)
      // The content is expected if it equals what was read on opening or what is about to be
      // written. Anything else was changed elsewhere, and the user is asked before it is
      // overwritten, except on a retry.
      const isKnown = [opened.stored, edited].some((one) => isSameValue(present, one))
      return isKnown || isRetry || (await confirmOverwrite()) ? edited : undefined
    })
    // The draft still differs from `opened` after saving, so leaving has to bypass the guard set
    // above.
    if (isSaved) whenOnTop(() => leaveWithoutPrompt(navigation.goBack))
  }

  const bar = useNavigation()
  useLayoutEffect(() => bar.setOptions({ headerTitle: Title }), [bar])

  const { height } = useFrame()
  const { top, bottom } = useSafeAreaInsets()
  // Height left for the strip. `2 * Space.s` is its padding above and below and has to match
  // `strip` in the styles. With 300 left the units are 300 high; with 600 they stop at
  // `MAX_HEIGHT`.
  const room = height - top - bottom - LANDSCAPE_BAR - 2 * Space.s
  const keys = keysOf(units)

  return (
    <Page
      noScrollView
      headerEnd={
        <Pressable
          role="button"
          style={[styles.save, isSaving && styles.faint]}
          disabled={isSaving}
          onPress={() => void run(save)}
        >
          <Text style={styles.saveText}>{lan_str('mine_save')}</Text>
        </Pressable>
      }
      style={styles.page}
      contentStyle={styles.content}
    >
      <SortableScrollView isSideways followsEnd contentContainerStyle={styles.strip}>
        <SortableList
          ids={keys}
          width={(key) => widthOf(units[keys.indexOf(key)]!)}
          height={Math.min(room, MAX_HEIGHT)}
          gap={Space.s}
          onOrder={(order) => edit({ units: inOrderOf(units, order) })}
          renderItem={(key, grip) => {
            const index = keys.indexOf(key)
            const unit = units[index]
            if (!unit) return null
            // Compared by identity, as in `joinSwitches`. A copy of `adder` would be drawn as an
            // ordinary unit and also saved, so edits have to pass on the same object.
            if (unit === adder)
              return <AddColumn grip={grip} onPress={() => void add(allAddOptions)} />
            return (
              <UnitColumn
                unit={unit}
                grip={grip}
                onChange={(changed) => change(index, changed)}
                onFill={(slot) => void add(kindOf(unit)?.takes ?? [], index, slot)}
                onPicture={() => void choosePicture(index)}
                onRemove={() => edit({ units: units.filter((_, i) => i !== index) })}
              />
            )
          }}
        />
        {units.length === 1 && (
          <Text style={styles.empty}>
            {known
              ? `${lan_str('lumeo_not')}\n${lan_str('lumeo_addPage')}`
              : lan_str('panel_foreign_layout')}
          </Text>
        )}
      </SortableScrollView>
      <PhotoSheet ref={sheet} onChoose={(source) => void run(() => takeOwn(source))} />
    </Page>
  )
}

const styles = StyleSheet.create({
  page: { backgroundColor: Colors.black },
  content: { justifyContent: 'center' },
  title: { ...Type.title, color: Colors.white },
  hint: { ...Type.small, color: Colors.white, opacity: 0.7 },
  strip: { alignItems: 'center', padding: Space.s },
  save: { minHeight: Height.touch, justifyContent: 'center', paddingHorizontal: Space.m },
  faint: { opacity: 0.4 },
  saveText: { ...Type.row, color: Colors.white },
  empty: { ...Type.body, maxWidth: 320, marginHorizontal: Space.l, color: Colors.white },
})
