/*
 * Lists the modes stored in a light's record and lets the user reorder, open, copy, delete and add
 * them. Reordering and deleting send commands from here, while adding, editing and copying open
 * other pages with the light's parameters. Rows are identified by mode ids as strings, and each id
 * is resolved to its mode in the record when needed.
 */
import { StyleSheet } from 'react-native'

import { sendToDevice, setDeviceState } from '@/app/gateway/requests'
import { NavigationService, type ScreenProps } from '@/app/navigation'
import { useAppSelector, useService } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { lan_str } from '@/i18n'
import {
  Colors,
  EmptyState,
  HeaderButton,
  Height,
  ImageRegistry,
  Page,
  Row,
  RowArrow,
  RowText,
  SortableList,
  SortableScrollView,
  SortHandle,
  SwipeRow,
  UI,
  useOptimisticValue,
  type EntryPressProps,
} from '@/ui'

import { sendCommands, showRequestFailed } from '../commands'
import { lightTypeOf } from '../panels/light/lightTypes'
import { modeName, modesOf } from '../panels/light/modes'

import { isFixed, modeWords, type LightMode } from './modeDraft'

export interface LightModeParams {
  devId: string
  epNum: number
  svcId: string
  isColor?: boolean
}

/**
 * Compared with the modes in the record: with 19 the editor still opens, with 20 a message appears
 * instead.
 */
const MOST_MODES = 20

/** Page with the modes that a light stores, to reorder, edit, copy and delete them. */
export function LightModeListPage({
  route,
}: ScreenProps<'Dimming_Mode'> | ScreenProps<'Thermostat_Mode'>) {
  const { devId, epNum, svcId, isColor } = route.params
  const record = useService(devId, epNum)
  const isChinese = useAppSelector(({ appState }) => appState.curLanguage === 'cn')
  const type = lightTypeOf(svcId)
  const modes = modesOf(record, type) as LightMode[]
  // Ids are compared as text because the sortable list works with strings, while a stored id may
  // be a number.
  const find = (id: string) => modes.find((mode) => String(mode.id) === id)

  const send = (cmdId: string, cmdValue: unknown, ask = sendToDevice) =>
    sendCommands(devId, epNum, [{ cmdId, cmdValue }], ask)
  // Each id is turned back into the value that the record holds before sending, and an id without
  // a mode is dropped. If the wanted order is "3", "1", "2" and mode 1 is gone, numeric ids are
  // sent as [3, 2].
  const [ids, order] = useOptimisticValue(
    modes.map(({ id }) => String(id)),
    (wanted) =>
      send(
        '13',
        wanted.flatMap((id) => find(id)?.id ?? []),
        setDeviceState,
      ),
    showRequestFailed,
  )

  const light = { devId, epNum, svcId, isColor }
  function add() {
    if (modes.length >= MOST_MODES)
      return UI.Toast(lan_str('device_0_10v_mode_add_20'), 2000, false, 'bottom')
    NavigationService.navigate(type.modes.addRoute, { ...light, viewType: 'add' })
  }
  async function remove({ id }: LightMode) {
    const isSure = await UI.confirm({
      title: lan_str('house_hint'),
      bodyText: lan_str('device_is_delete_really'),
    })
    // The list isn't changed here: the row disappears once the record no longer contains the mode,
    // so a failed request leaves it in place.
    if (isSure && !(await send('8', id))) showRequestFailed()
  }
  // Copying is offered only for types whose list route is the dimming one; deleting is offered for
  // the others too.
  const actionsOn = (mode: LightMode) => [
    ...(type.modes.listRoute === 'Dimming_Mode'
      ? [
          {
            label: lan_str('device_0_10v_copy'),
            color: Colors.greenGround,
            width: 70,
            onPress: () =>
              NavigationService.navigate('Dimming_Mode_Copy', { ...light, modeData: mode }),
          },
        ]
      : []),
    { label: lan_str('message_delete'), width: 70, onPress: () => void remove(mode) },
  ]

  /** Number of modes that get a button on the light's panel. */
  const onPanel = isChinese ? 8 : 6
  // Ids without a mode are removed first, so that the empty state and the position of the panel's
  // dividing line depend on visible rows. With 6 buttons the line is under index 5; with fewer
  // modes there is none.
  const shown = ids.filter(find)
  function renderItem(id: string, grip: EntryPressProps) {
    const mode = find(id)
    if (!mode) return null
    const name = modeName(mode, type)
    // A locked mode can't be opened and has no arrow. Its swipe actions stay available, except on
    // a colour light controller.
    const isLocked = isFixed(svcId, mode)
    return (
      <SwipeRow
        name={name}
        closesAfter={2000}
        enabled={!isLocked || svcId !== SvcType.svcColorLightController}
        actions={actionsOn(mode)}
      >
        <Row
          label={name}
          style={[styles.row, shown.indexOf(id) === onPanel - 1 && styles.lastOnPanel]}
          {...grip}
          onPress={
            isLocked
              ? undefined
              : () =>
                  NavigationService.navigate(type.modes.addRoute, {
                    ...light,
                    viewType: 'edit',
                    modeData: mode,
                  })
          }
        >
          <SortHandle />
          <RowText lines={1} hint={modeWords(svcId, mode)}>
            {name}
          </RowText>
          {!isLocked && <RowArrow />}
        </Row>
      </SwipeRow>
    )
  }

  // The page's own scroll view is turned off because the sortable list brings one.
  return (
    <Page
      noScrollView
      title={lan_str('device_mode')}
      headerEnd={
        <HeaderButton
          label={lan_str('house_add')}
          picture={ImageRegistry.common.common_icon_add}
          onPress={add}
        />
      }
    >
      {shown.length ? (
        <SortableScrollView>
          <SortableList
            ids={shown}
            height={Height.listCard}
            onOrder={order}
            renderItem={renderItem}
          />
        </SortableScrollView>
      ) : (
        <EmptyState
          picture={ImageRegistry.deviceIcon.icon_notDevice}
          text={`${lan_str('device_0_10v_mode_blank')}\n${lan_str('device_0_10v_mode_add_plese')}`}
        />
      )}
    </Page>
  )
}

/**
 * Rows have the same height as the one passed to the sortable list, so change both together.
 */
const styles = StyleSheet.create({
  row: { height: Height.listCard, backgroundColor: Colors.white },
  lastOnPanel: { borderBottomWidth: 2, borderBottomColor: Colors.green },
})
