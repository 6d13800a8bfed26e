/*
 * Shows the pages of a small wall panel as a horizontally paged strip, with one card per page and
 * a last card that adds one. `PanelPagesView` puts the content inside `PanelLoader`; there,
 * `PanelPages` takes the pages and `save` from `usePanelPages` and keeps just the scroll index as
 * state of its own. Scrolling sets the index, and the index decides which cards are rendered,
 * which buttons are shown and where the arrows lead. Adding, editing and sorting happen on other
 * screens, while deleting asks first and then saves from here.
 */
import { useRef, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { NavigationService, type ScreenProps } from '@/app/navigation'
import { isRTL, lan_str } from '@/i18n'
import {
  Button,
  Colors,
  HeaderButton,
  ImageRegistry,
  Page,
  PictureButton,
  Pressable,
  scrolledFromStart,
  scrollFromStart,
  Space,
  Text,
  Type,
  UI,
  useFrame,
} from '@/ui'

import { PanelLoader } from '../panelLoader'
import { type ScreenPage } from '../records'

import { Cell } from './cell'
import { withoutPage } from './pages'
import { PanelFace } from './panelFace'
import { usePanelPages } from './usePanelPages'

/**
 * Upper limit for the side of the square picture. In a window 1000 wide, the card still spans 1000
 * but the picture in it stays at 340.
 */
const LARGEST = 340
/** Pages rendered on each side of the current one. */
const RENDERED_NEIGHBOURS = 2

interface PageCardProps {
  /** `undefined` for the card that adds a page. */
  page: ScreenPage | undefined
  size: number
  onAdd(): void
}

/**
 * `PanelFace` numbers cells from 1, and `page.devs` is read with that same number; a cell without
 * an entry stays blank. The adding card passes no type, so no cells are drawn and its button has
 * the whole screen.
 */
const PageCard = ({ page, size, onAdd }: PageCardProps) =>
  page ? (
    <PanelFace
      size={size}
      type={page.type}
      renderCell={(cell) => page.devs[cell] && <Cell content={page.devs[cell]} />}
    />
  ) : (
    <PanelFace size={size}>
      <Pressable role="button" aria-label={lan_str('house_add')} style={styles.add} onPress={onAdd}>
        <Text style={styles.plus}>+</Text>
      </Pressable>
    </PanelFace>
  )

const confirmDelete = () =>
  UI.confirm({
    title: lan_str('house_hint'),
    bodyText: lan_str('lumeo_page_delete'),
    cancelLabelText: lan_str('app_cancel'),
    confirmLabelText: lan_str('app_determine'),
  })

export const PanelPagesView = (props: ScreenProps<'VudavO_Setting'>) => (
  <PanelLoader {...props.route.params} title={lan_str('vudavo_screen_management')}>
    <PanelPages {...props} />
  </PanelLoader>
)

/** Pages of a small panel, to swipe through as on the panel itself. The last card adds a page. */
function PanelPages({ route: { params } }: ScreenProps<'VudavO_Setting'>) {
  const { devId, epNum } = params
  const panel = { devId, epNum }
  const { width } = useFrame()
  const size = Math.min(width - 2 * Space.xl, LARGEST)
  const { pages, save, isSaving } = usePanelPages(panel)
  const strip = useRef<ScrollView>(null)
  // Set from the scroll offset, rounded to whole cards: at a width of 390, an offset of 600 is
  // 1.54 cards and gives 2, so the index changes halfway through a swipe.
  const [index, setIndex] = useState(0)
  // The index may outlive its page, so it is limited here. With three pages and index 3, deleting
  // one leaves `pages.length` at 2 and makes this 2. That value is still valid: it is the adding
  // card, for which `page` is `undefined`.
  const current = Math.min(index, pages.length)
  const page = pages[current]

  // Pages count from 1, so with three pages the new one is number 4.
  const add = () =>
    NavigationService.navigate('VudavO_CellEdit', { ...panel, curPage: pages.length + 1 })
  // Uses the number stored in the page, not its place in the strip.
  const edit = ({ page: curPage, type }: ScreenPage) =>
    NavigationService.navigate('VudavO_ControlEdit', { ...panel, viewType: 'edit', curPage, type })
  // `withoutPage` gets both the pages read just before saving and those shown here, as the two can
  // differ by then.
  async function remove(page: ScreenPage) {
    if (await confirmDelete()) await save((present) => withoutPage(present, pages, page))
  }
  // Only scrolls; the index follows through `onScroll`. The last argument is the offset of the
  // adding card, which is the furthest one: 3 × `width` with three pages.
  const show = (index: number) =>
    scrollFromStart(strip.current, index * width, pages.length * width)

  return (
    <Page
      title={lan_str('vudavo_screen_management')}
      headerEnd={
        <View style={styles.header}>
          <HeaderButton
            label={lan_str('device_vudavo_sort')}
            picture={ImageRegistry.deviceIcon.icon_lumeo_sort_1}
            onPress={() => NavigationService.navigate('VudavO_SortEdit', panel)}
          />
          <HeaderButton
            label={lan_str('vudavo_add_screen')}
            picture={ImageRegistry.common.common_icon_add}
            onPress={add}
          />
        </View>
      }
      contentStyle={styles.content}
    >
      <ScrollView
        ref={strip}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={64}
        onScroll={({ nativeEvent }) => setIndex(Math.round(scrolledFromStart(nativeEvent) / width))}
        style={{ width, height: size }}
      >
        {[...pages, undefined].map((item, index) => (
          <View key={index} style={[styles.card, { width }]}>
            {/* Renders only the cards near the current one, as a panel may have very many pages. */}
            {Math.abs(index - current) <= RENDERED_NEIGHBOURS && (
              <PageCard page={item} size={size} onAdd={add} />
            )}
          </View>
        ))}
      </ScrollView>
      <View style={styles.places}>
        <PictureButton
          label={lan_str('device_yk_hite_pre')}
          picture={ImageRegistry.common.common_list_arrow}
          size={14}
          style={!isRTL && styles.mirrored}
          disabled={!current}
          onPress={() => show(current - 1)}
        />
        <Text style={styles.place}>{`${current + 1}/${pages.length + 1}`}</Text>
        <PictureButton
          label={lan_str('device_yk_hite_next')}
          picture={ImageRegistry.common.common_list_arrow}
          size={14}
          style={isRTL && styles.mirrored}
          disabled={current === pages.length}
          onPress={() => show(current + 1)}
        />
      </View>
      <View style={styles.buttons}>
        {page ? (
          <>
            <Button label={lan_str('device_edit_1')} onPress={() => edit(page)} />
            <Button
              danger
              label={lan_str('message_delete')}
              busy={isSaving}
              onPress={() => void remove(page)}
            />
          </>
        ) : (
          <Button label={lan_str('vudavo_add_screen')} onPress={add} />
        )}
      </View>
    </Page>
  )
}

/**
 * `mirrored` lets one arrow picture serve both directions: it flips the previous arrow in
 * left-to-right languages and the next arrow in right-to-left ones.
 */
const styles = StyleSheet.create({
  header: { flexDirection: 'row' },
  content: { paddingTop: Space.xl },
  card: { alignItems: 'center' },
  add: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  plus: { ...Type.display, color: Colors.white },
  places: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: Space.m,
  },
  place: { ...Type.body, minWidth: 56, color: Colors.threeFsColor, textAlign: 'center' },
  mirrored: { transform: [{ scaleX: -1 }] },
  buttons: { gap: Space.m, padding: Space.xl },
})
