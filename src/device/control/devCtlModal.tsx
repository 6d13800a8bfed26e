/*
 * Draws the control sheet as a card that shows either the list of a tile's services or a single
 * service. `useSheet` owns the mode, the shown service and the view; the components here read them
 * and pass its handlers on. The mode "model_list" puts the list in front, the others the service,
 * and "full" adds the device header above the card. The layers lie on top of each other and stay
 * mounted while hidden, so the animated styles move them and `aria-hidden` takes the hidden ones
 * away from screen readers.
 */
import { useRef, type ComponentProps, type ReactNode, type RefObject } from 'react'
import { StyleSheet, View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import Animated from 'react-native-reanimated'

import { type ScreenProps } from '@/app/navigation'
import { useLightStatusBar } from '@/app/utils/statusBar'
import { lan_str } from '@/i18n'
import { Colors, EmptyState, ImageRegistry, Screen, shieldLastPress } from '@/ui'
import { SheetDragContext } from '@/ui/sliders'

import { SheetPanel } from './sheetPanel'
import { type SheetView } from './drag'
import { DeviceHeader } from './header/deviceHeader'
import { ServiceList } from './list/serviceList'
import { SheetSettings } from './sheetSettings'
import { StepBar } from './stepBar'
import { TitleBar, TitleButton } from './titleBar'
import { useBrowserDrag } from './useBrowserDrag'
import { useNoFloatingCamera } from './useNoFloatingCamera'
import { useSheet, type Sheet, type SheetParams } from './useSheet'
import { useFocusOnTurn, useSheetKeys } from './useSheetKeys'

const { homeView, deviceIcon, common } = ImageRegistry

/** React key of the sheet: opening it for another device or tile resets its state. */
function sheetKey(params: SheetParams) {
  // Both parts are needed, as several services of a device share its `devId`.
  if (params.viewType === 'device') return `${params.devId}_${params.epNum}`
  // `join` writes a missing tile as nothing: room 5 and tile id 1 give "5,1,", and with the tile
  // 1000001 in `tileData` "5,1,1000001". Tiles that differ in just one of the three values
  // therefore don't share state.
  return [params.zoneId, params.tileId, params.tileData?.tile].join()
}

/** Control sheet for any device of the house, opened from a home tile or from the device list. */
export const DevCtlModal = ({ route: { params } }: ScreenProps<'DevCtlModal'>) => (
  <ControlSheet key={sheetKey(params)} params={params} />
)

/**
 * Lives apart from the exported screen because the key has to sit on the component that holds the
 * state: a new key discards everything `useSheet` and the refs below keep.
 */
function ControlSheet({ params }: { params: SheetParams }) {
  const sheet = useSheet(params)
  const { mode, shown, motion, drag } = sheet
  // Only a sheet opened from a home tile has a list layer. Without one, the service layer is the
  // card's sole content.
  const isTile = params.viewType === 'home'
  useLightStatusBar()
  // Shared by the keyboard handling, the browser drag and the layers without a label, which use
  // the card as the target for focus.
  const card = useRef<View>(null)
  useSheetKeys(sheet, card)
  useBrowserDrag(card)

  // The header needs both the full mode and a shown service. It names the device `deviceId`,
  // whereas `select` expects `devId`, hence the renaming. The label of the card changes with its
  // content: the tile's name while the list is in front, otherwise the name of the service.
  return (
    <Screen style={styles.screen}>
      {mode === 'full' && shown && (
        <Animated.View
          style={[styles.header, { height: motion.headerHeight }, motion.styles.header]}
        >
          <DeviceHeader
            devId={shown.devId}
            epNum={shown.epNum}
            backAction={sheet.headerBack}
            changeSvcAction={({ deviceId, epNum }) => sheet.select({ devId: deviceId, epNum })}
          />
        </Animated.View>
      )}
      <GestureDetector gesture={drag.drag}>
        <Animated.View
          ref={card}
          role="group"
          aria-label={isTile && mode === 'model_list' ? params.tileName : sheet.record?.svcName}
          tabIndex={-1}
          style={[styles.card, motion.styles.card]}
        >
          {isTile && (
            <SheetLayer card={card} isShown={mode === 'model_list'} style={motion.styles.list}>
              <ServiceList
                tile={params}
                page={drag.pages.list}
                onOpen={sheet.openFromList}
                onClose={sheet.close}
              />
            </SheetLayer>
          )}
          <SheetLayer card={card} isShown={mode !== 'model_list'} style={motion.styles.service}>
            {shown && <ShownService sheet={sheet} card={card} />}
          </SheetLayer>
        </Animated.View>
      </GestureDetector>
    </Screen>
  )
}

interface SideProps {
  /**
   * Takes the place of the layer as the target for focus if the layer has no label.
   */
  card: RefObject<View | null>
  isShown: boolean
  /** Accessibility label of the view; if omitted, the label of the card applies. */
  label?: string
  style: ComponentProps<typeof Animated.View>['style']
  children: ReactNode
}

/**
 * One of the views that fill the card. While another one is shown, screen readers and the keyboard
 * can't reach it.
 */
function SheetLayer({ card, isShown, label, style, children }: SideProps) {
  const view = useRef<View>(null)
  // The target must be able to take focus. A layer gets its `tabIndex` only together with a label;
  // the card has one at all times, so it serves the layers without a label.
  useFocusOnTurn(label ? view : card, isShown)
  return (
    <Animated.View
      ref={view}
      {...(!!label && { role: 'group', 'aria-label': label, tabIndex: -1 })}
      aria-hidden={!isShown}
      style={[styles.layer, style]}
    >
      {children}
    </Animated.View>
  )
}

/** Panel and settings of one service; only one of the two is visible at a time. */
function ShownService({ sheet, card }: { sheet: Sheet; card: SideProps['card'] }) {
  // Without a panel, the settings are the only layer below and get no `onPanel`, so they offer no
  // way to a panel that doesn't exist.
  const { mode, record, view, hasPanel, motion, drag } = sheet
  const { styles: moving, values } = motion
  useNoFloatingCamera(record)
  // Returns a handler, so calling it while rendering doesn't turn anything yet. Presses change the
  // view through `drag`, the same object that supplies the gesture of the card, instead of setting
  // it on their own.
  const turnTo = (next: SheetView) => () => {
    shieldLastPress()
    drag.turnTo(next)
  }

  // The title bar is rendered even if the record is missing, so the sheet can still be closed
  // above the empty state. The area below it reports its height to `values.viewHeight` at each
  // layout, because it depends on the card and the title bar and isn't known beforehand. The step
  // bar is handed to the settings as their child and exists only in full mode. The panel gets the
  // drag through a context, which lets sliders deep inside it reach the gesture of the card.
  return (
    <>
      <Animated.View style={[styles.title, moving.title]}>
        <TitleBar
          title={record?.svcName ?? ''}
          start={
            sheet.backToList && (
              <TitleButton
                mirrorInRTL
                label={lan_str('device_return')}
                picture={common.common_nav_back_black}
                onPress={sheet.backToList}
              />
            )
          }
          end={
            <>
              <TitleButton
                label={lan_str('vudavo_smart_screen_1')}
                picture={homeView.svc_fullscreen}
                onPress={sheet.toFull}
              />
              <TitleButton
                label={lan_str('app_close')}
                picture={homeView.svc_icon_close}
                onPress={sheet.close}
              />
            </>
          }
        />
      </Animated.View>
      <View
        style={styles.faces}
        onLayout={({ nativeEvent }) => values.viewHeight.set(nativeEvent.layout.height)}
      >
        {!record?.devId ? (
          <EmptyState
            picture={deviceIcon.icon_notDevice}
            text={lan_str('home_partition_no_device')}
          />
        ) : (
          <>
            <SheetLayer
              card={card}
              isShown={view === 'setting'}
              label={lan_str('device_82_device_set')}
              style={moving.settings}
            >
              <SheetSettings
                record={record}
                page={drag.pages.settings}
                onPanel={hasPanel ? turnTo('ctrl') : undefined}
                hasHeader={mode === 'full'}
                isInFront={view === 'setting'}
                onSelect={({ devId, ep }) => sheet.select({ devId, epNum: ep })}
              >
                {mode === 'full' && (
                  <StepBar
                    skipsPlaced={sheet.skipsPlaced}
                    onSkip={sheet.setSkipsPlaced}
                    onStep={sheet.step}
                  />
                )}
              </SheetSettings>
            </SheetLayer>
            {hasPanel && (
              <SheetLayer card={card} isShown={view === 'ctrl'} style={moving.panel}>
                <SheetDragContext value={drag.ref}>
                  <SheetPanel
                    record={record}
                    viewMode={mode}
                    view={view}
                    isFromTile={sheet.isFromTile}
                    shouldParentPan={drag.shouldParentPan}
                    onSettings={turnTo('setting')}
                  />
                </SheetDragContext>
              </SheetLayer>
            )}
          </>
        )}
      </View>
    </>
  )
}

/**
 * The layers fill their parent and overlap, so the card and the faces must clip what the
 * animations move out of them. The outline width of 0 hides the focus ring that a browser would
 * draw when the card or a layer receives focus from code.
 */
const styles = StyleSheet.create({
  screen: { backgroundColor: Colors.clear, overflow: 'hidden' },
  header: { position: 'absolute', top: 0, left: 0, right: 0 },
  card: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    borderTopLeftRadius: 15,
    borderTopRightRadius: 15,
    backgroundColor: Colors.white,
    overflow: 'hidden',
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  layer: { ...StyleSheet.absoluteFill, outlineStyle: 'solid', outlineWidth: 0 },
  title: { overflow: 'hidden' },
  faces: { flex: 1, overflow: 'hidden' },
})
