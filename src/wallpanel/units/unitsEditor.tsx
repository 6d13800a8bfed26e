/*
 * Edits the strip of units of a large panel as a draft, which reaches the panel only on saving.
 * The stored entries are split into units on opening and joined again by `together` on saving.
 * Adding takes two steps: `add` notes what was asked for in `asked` and opens a picker screen, and
 * the `picked` result then fills a slot or appends units. Pictures similarly go through
 * `pictured`, as the photo sheet reports only the photo.
 */
import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'

import {
  leaveFreely,
  NavigationService,
  useWhenOnTop,
  useLeaveGuard,
  useResult,
  type ScreenProps,
} from '@/app/navigation'
import { useService } from '@/app/store'
import { mayOverwrite } from '@/app/saving/mayOverwrite'
import { lan_str } from '@/i18n'
import { PhotoSheet, type PhotoSource } from '@/mine/photos'
import {
  Button,
  Colors,
  EmptyState,
  HeaderButton,
  ImageRegistry,
  Page,
  Radius,
  SortableList,
  SortArea,
  Space,
  Text,
  Type,
  useBusy,
  useDraft,
  useFrame,
  type ModalControl,
} from '@/ui'
import { isSame } from '@/ui/isSame'

import { inOrderOf, keysOf } from '../keys'
import { KnownPanel } from '../knownPanel'
import { changeDocument, entriesOf, type Panel } from '../panelDocument'
import { type TakesPicked } from '../pickers/pick'
import { ownPicture } from '../x/ownPicture'
import { useBackgrounds } from '../x/useBackgrounds'

import { askForOffer, askForPicture } from './askOnSheets'
import { allOffers, kindOf, offerOf, type OfferName } from './kinds'
import { UNIT_HEIGHT, UnitCard } from './unitCard'
import { curtainsIn, isUnit, split, together, unitsOf, withSlot, type Unit } from './units'

export type UnitsEditorParams = Panel & TakesPicked

/** What own pictures are cut to. */
const frames = { wide: { width: 525, height: 220 }, square: { width: 300, height: 300 } }

/**
 * Texts for the limit of two, by the `from` of an offer.
 */
const onlyTwo = {
  device: 'panel_only_two_devices',
  scene: 'panel_only_two_scenes',
  tile: 'panel_only_two_tiles',
} as const

/**
 * Tells the pickers which screen the result is for, so it must stay equal to this screen's route
 * name.
 */
const EDITOR = 'ZuzezI_Setting'

export const UnitsEditorView = (props: ScreenProps<'ZuzezI_Setting'>) => (
  <KnownPanel {...props.route.params} title={lan_str('vudavo_screen_management')}>
    <UnitsEditor {...props} />
  </KnownPanel>
)

/** What a large panel with its first software shows: its strip of units, from top to bottom. */
function UnitsEditor({ route, navigation }: ScreenProps<'ZuzezI_Setting'>) {
  const { devId, epNum } = route.params
  const record = useService(devId, epNum)
  // Without a value when the entries can't be read as units; the empty state then says that the
  // layout is foreign rather than that there is none.
  const known = entriesOf(record?.attrId1, isUnit)
  // Keeps the stored list beside its split units, because `save` compares the panel's present
  // entries with it.
  const { draft, edit, opened, isEdited } = useDraft(() => {
    const stored = known ?? []
    return { stored, units: split(stored) }
  })
  const { units } = draft
  const change = (place: number, unit: Unit) =>
    edit({ units: units.map((one, index) => (index === place ? unit : one)) })
  const { width } = useFrame()
  const [isSaving, run] = useBusy()
  const whenOnTop = useWhenOnTop()
  useLeaveGuard(isEdited)

  const pictures = {
    wide: useBackgrounds('wide').pictures,
    square: useBackgrounds('square').pictures,
  }
  // Background for units made or filled here. It is `undefined` while no pictures have been
  // loaded; kinds without a picture shape fall back to 'wide'.
  const firstPicture = (type: string) => pictures[kindOf({ type })?.picture ?? 'wide'][0]

  // A ref, because the answer comes in a later render and nothing on screen depends on it.
  const asked = useRef<{ offer: OfferName; place?: number; slot: number }>(undefined)
  // With `place` 2 and `slot` 1, the first pick goes into the second slot of the third unit.
  // Without a `place`, the picks become new units at the end of the strip.
  useResult(route, 'picked', (picked) => {
    const { offer, place, slot } = asked.current ?? { offer: 'light', slot: 0 }
    const [first] = picked
    const unit = place === undefined ? undefined : units[place]
    const bg = firstPicture(offerOf(offer).type)
    if (place !== undefined && unit && first) change(place, withSlot(unit, slot, offer, first, bg))
    else edit({ units: [...units, ...unitsOf(offer, picked, bg)] })
  })

  /** For a free place of a unit, or for new ones. */
  async function add(names: OfferName[], place?: number, slot = 0) {
    // Skips the sheet when there is no choice to make: a `curtain1` takes only 'shade'. An empty
    // list gives `undefined` and ends here.
    const offer = names.length > 1 ? await askForOffer(names) : names[0]
    if (!offer) return
    asked.current = { offer, place, slot }
    const { from, type, services = [] } = offerOf(offer)
    const unit = place === undefined ? undefined : units[place]
    // The limit of two is for a new unit with two slots, such as a `switch1`. Filling a free place
    // asks for a single pick instead, and a new unit with one slot, such as an `ac1`, has no
    // limit.
    const isPair = !unit && kindOf({ type })?.slots === 2
    const most = isPair ? { count: 2, text: lan_str(onlyTwo[from]) } : undefined
    const params = { editor: EDITOR, isSingle: !!unit, most } as const
    // Curtains that the unit already holds, which the device picker is told to bar.
    const barred = unit && curtainsIn(unit)
    if (from === 'scene') NavigationService.navigate('ZuzezI_AddScene', params)
    else if (from === 'tile') NavigationService.navigate('ZuzezI_AddTile', params)
    else
      NavigationService.navigate('ZuzezI_AddDev', { ...params, type: 'zuzezI', services, barred })
  }

  const sheet = useRef<ModalControl>(null)
  // Position of the unit whose picture is being chosen, for `takeOwn`.
  const pictured = useRef(0)
  async function choosePicture(place: number) {
    pictured.current = place
    const chosen = await askForPicture(pictures[kindOf(units[place]!)?.picture ?? 'wide'])
    if (chosen === 'own') sheet.current?.open()
    else if (chosen) change(place, { ...units[place], bg: chosen.url })
  }
  async function takeOwn(source: PhotoSource) {
    const place = pictured.current
    const unit = units[place]!
    // Cuts the photo to the shape of the unit's kind. Without a result, the unit keeps the picture
    // it had.
    const bg = await ownPicture(source, frames[kindOf(unit)?.picture ?? 'wide'])
    if (bg) change(place, { ...unit, bg })
  }

  async function save() {
    // The callback gets the entries that the panel has now. If they equal those read on opening,
    // or already equal the edited ones, no other change is lost and no question is needed.
    // Otherwise `mayOverwrite` decides, and a refusal returns `undefined` instead of a list.
    const isSaved = await changeDocument({ devId, epNum }, isUnit, async (present) => {
      const edited = together(units)
      const isKnown = [opened.stored, edited].some((one) => isSame(present, one))
      return isKnown || (await mayOverwrite()) ? edited : undefined
    })
    // Leaves through `leaveFreely`, as the guard above is on while the draft counts as edited.
    if (isSaved) whenOnTop(() => leaveFreely(navigation.goBack))
  }

  // The sortable list knows units only by these keys, and `inOrderOf` turns its new order of keys
  // back into units.
  const keys = keysOf(units)
  return (
    <Page
      isFixed
      title={lan_str('vudavo_screen_management')}
      end={
        <HeaderButton
          label={lan_str('mine_save')}
          disabled={isSaving}
          onPress={() => void run(save)}
        />
      }
      foot={<Button label={lan_str('house_add')} onPress={() => void add(allOffers)} />}
    >
      {units.length ? (
        <SortArea contentContainerStyle={styles.content}>
          <Text style={styles.hint}>{lan_str('home_shortcut_mobile')}</Text>
          <View style={styles.panel}>
            <SortableList
              ids={keys}
              width={width - 2 * (Space.m + Space.s)}
              height={UNIT_HEIGHT}
              gap={Space.s}
              onOrder={(order) => edit({ units: inOrderOf(units, order) })}
              renderItem={(key) => {
                // A key that is no longer in the list gives -1, so `unit` is `undefined` and
                // nothing is drawn.
                const place = keys.indexOf(key)
                const unit = units[place]
                return (
                  unit && (
                    <UnitCard
                      unit={unit}
                      onChange={(changed) => change(place, changed)}
                      onFill={(slot) => void add(kindOf(unit)?.takes ?? [], place, slot)}
                      onPicture={() => void choosePicture(place)}
                      onRemove={() => edit({ units: units.filter((_, index) => index !== place) })}
                    />
                  )
                )
              }}
            />
          </View>
        </SortArea>
      ) : (
        <EmptyState
          picture={ImageRegistry.deviceIcon.icon_notDevice}
          text={
            known
              ? `${lan_str('lumeo_not')}\n${lan_str('lumeo_addPage')}`
              : lan_str('panel_foreign_layout')
          }
        />
      )}
      <PhotoSheet ref={sheet} onChoose={(source) => void run(() => takeOwn(source))} />
    </Page>
  )
}

/**
 * The width of the sortable list subtracts the paddings of `content` and `panel` on both sides. A
 * change of either must be repeated there.
 */
const styles = StyleSheet.create({
  content: { gap: Space.s, padding: Space.m },
  hint: { ...Type.hint, color: Colors.threeFsColor },
  panel: {
    padding: Space.s,
    borderRadius: Radius.card,
    backgroundColor: Colors.dark,
  },
})
