import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import {
  leaveWithoutPrompt,
  NavigationService,
  useWhenOnTop,
  useLeaveGuard,
  useResult,
  type ScreenProps,
} from '@/app/navigation'
import { config } from '@/app/config'
import { store, useAppSelector, useService } from '@/app/store'
import { confirmOverwrite } from '@/app/saving/confirmOverwrite'
import { lan_str } from '@/i18n'
import {
  Colors,
  EmptyState,
  HeaderButton,
  ImageRegistry,
  Page,
  PictureButton,
  Radius,
  SortableScrollView,
  Space,
  TabStrip,
  Text,
  Type,
  UI,
  useBusy,
  useDraft,
  useFrame,
} from '@/ui'

import { PanelLoader } from '../panelLoader'
import { changeDocument, entriesOf, type Panel } from '../panelDocument'
import { type TakesPicked } from '../pickers/pick'
import { type CurtainPage } from '../records'

import { categoryTitle, isEditable, mostOf, type EditableCategory } from './categories'
import { CurtainList } from './curtainList'
import { DevicePages } from './devicePages'
import { shownKeys, withPicked, type FreeSlot } from './entries'
import { pickFor } from './pickFor'
import { contentForPanel } from './roomContent'
import { isComponent, mergeContent, parseContent } from './panelContent'
import { SwitchGrid } from './switchGrid'
import { useBackgrounds } from './useBackgrounds'

export interface PanelEditorParams extends Panel, TakesPicked {
  /** Result of the screen that sorts the categories. */
  order?: string[]
  /** Result of the curtain settings screens. */
  curtain?: { index: number; page: CurtainPage }
}

const MARGIN = Space.m
const PADDING = Space.s

const confirmFill = () =>
  UI.confirm({
    title: lan_str('lmx_screen_smart_set'),
    bodyText: lan_str('lmx_screen_smart_set_hint'),
    cancelLabelText: lan_str('app_cancel'),
    confirmLabelText: lan_str('lmx_screen_smart'),
  })

const showFull = () => UI.Toast(lan_str('lmx_screen_number'), 2000, true)

export const PanelEditorView = (props: ScreenProps<'ZuzezI_SettingNew'>) => (
  <PanelLoader {...props.route.params} title={lan_str('vudavo_screen_management')}>
    <PanelEditor {...props} />
  </PanelLoader>
)

/** Editor for a large panel, with a tab for each category. */
function PanelEditor({ route, navigation }: ScreenProps<'ZuzezI_SettingNew'>) {
  const { devId, epNum } = route.params
  const record = useService(devId, epNum)
  const rooms = useAppSelector(({ devStore }) => devStore.roomlist)
  const zoneId = rooms.find((room) => room.zoneId === record?.zone)?.zoneId
  const known = entriesOf(record?.attrId1, isComponent)
  const { draft, edit, opened, isEdited } = useDraft(() => parseContent(known ?? []))
  const tabs = draft.order.filter(isEditable)
  const [category, show] = useState<EditableCategory>('switch')
  const isFull = draft[category].length >= mostOf(category)
  const [picture] = useBackgrounds().pictures
  const { width } = useFrame()
  const [isSaving, run] = useBusy()
  const whenOnTop = useWhenOnTop()
  useLeaveGuard(isEdited)

  const filling = useRef<FreeSlot>(undefined)
  useResult(route, 'picked', (picked) => {
    const background = picture ?? config.curtainDefaultBackground
    const entries = withPicked(draft, category, picked, { free: filling.current, background })
    const most = Math.max(mostOf(category), draft[category].length)
    if (entries.length > most) showFull()
    edit({ [category]: entries.slice(0, most) })
  })
  useResult(route, 'order', (order) => edit({ order }))
  useResult(route, 'curtain', ({ index, page }) =>
    edit({ curtain: draft.curtain.map((one, i) => (i === index ? page : one)) }),
  )

  function add(free?: FreeSlot) {
    if (!free && isFull) return showFull()
    filling.current = free
    void pickFor(category, { isHalf: !!free, taken: shownKeys(draft, category) })
  }

  async function fill(room: string) {
    const background = picture ?? config.curtainSmartBackground
    if (await confirmFill()) edit(contentForPanel(room, store.getState().devStore, background))
  }

  async function save() {
    const isSaved = await changeDocument(
      { devId, epNum },
      isComponent,
      async (present, isRetry) => {
        const { components, isClash } = mergeContent(present, opened, draft)
        return !isClash || isRetry || (await confirmOverwrite()) ? components : undefined
      },
    )
    if (isSaved) whenOnTop(() => leaveWithoutPrompt(navigation.goBack))
  }

  const inner = width - 2 * (MARGIN + PADDING)
  const shared = { zoneId, onFill: (index: number, slot: number) => add({ index, slot }) }
  const pages = draft[category].length

  return (
    <Page
      noScrollView
      title={lan_str('vudavo_screen_management')}
      headerEnd={
        <HeaderButton
          label={lan_str('mine_save')}
          disabled={isSaving}
          onPress={() => void run(save)}
        />
      }
    >
      <View style={styles.bar}>
        <TabStrip
          tabs={tabs.map((id) => ({ id, name: categoryTitle(id) }))}
          selected={tabs.indexOf(category)}
          onSelect={(index) => show(tabs[index] ?? category)}
        />
        <PictureButton
          label={lan_str('vudavo_smart_screen_sort')}
          picture={ImageRegistry.common.icon_floor_sort}
          onPress={() => NavigationService.navigate('ZuzezI_ComSort', { order: draft.order })}
        />
      </View>
      <View style={styles.bar}>
        <Text style={styles.hint}>{lan_str('home_shortcut_mobile')}</Text>
        {zoneId && (
          <PictureButton
            label={lan_str('lmx_screen_smart')}
            picture={ImageRegistry.common.icon_lmx_smart_set}
            onPress={() => void fill(zoneId)}
          />
        )}
        <HeaderButton label={lan_str('house_add')} onPress={() => add()} />
      </View>
      {pages ? (
        <SortableScrollView key={category} contentContainerStyle={styles.content}>
          <View style={styles.panel}>
            {category === 'switch' ? (
              <SwitchGrid
                {...shared}
                columns={draft.switch}
                width={inner}
                onChange={(columns) => edit({ switch: columns })}
              />
            ) : category === 'curtain' ? (
              <CurtainList
                {...shared}
                pages={draft.curtain}
                width={inner}
                onChange={(curtain) => edit({ curtain })}
                onSet={(index) =>
                  NavigationService.navigate('ZuzezI_Curtain_Set', {
                    devId,
                    epNum,
                    data: { index, data: draft.curtain[index]! },
                  })
                }
              />
            ) : (
              <DevicePages
                zoneId={zoneId}
                pages={draft[category]}
                width={inner}
                onChange={(devices) => edit({ [category]: devices })}
              />
            )}
          </View>
        </SortableScrollView>
      ) : (
        <EmptyState
          picture={ImageRegistry.deviceIcon.icon_notDevice}
          text={lan_str(known ? 'lmx_screen_add_right' : 'panel_foreign_layout')}
        />
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: Space.s },
  hint: { ...Type.hint, flex: 1, marginStart: Space.s, color: Colors.threeFsColor },
  content: { padding: MARGIN },
  panel: { padding: PADDING, borderRadius: Radius.card, backgroundColor: Colors.dark },
})
