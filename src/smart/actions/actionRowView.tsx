/*
 * Draws the row of one action. `cellGroup` selects a component that looks up the device, scene or
 * task the action refers to and passes its name, picture and handlers to a common frame. Rows hold
 * only ids for these, so names and pictures come from the store at render time, and a target that
 * has been deleted gives a red placeholder that can still be swiped away but not opened. Edits
 * made in place don't change the row object: a modified copy goes to the parent, which must pass
 * it back as the new row.
 */
import { memo, type ReactNode } from 'react'
import {
  StyleSheet,
  View,
  type ImageSourcePropType,
  type StyleProp,
  type TextStyle,
} from 'react-native'

import { useAppSelector, useService } from '@/app/store'
import { serviceIcon } from '@/device'
import { useRoomLabel } from '@/device/picker'
import { lan_str } from '@/i18n'
import {
  Colors,
  findPicture,
  ImageRegistry,
  Picture,
  Radius,
  Row,
  SortHandle,
  Space,
  SwipeRow,
  Switch,
  Text,
  Type,
  type EntryPressProps,
} from '@/ui'

import { ActionSummary } from './actionSummary'
import { type ActionRow, type DeviceRow, type SceneRow, type SmartRow } from './rows'

/**
 * Height of the list slot. The card is `Space.s` lower, which leaves the gap between two cards.
 */
export const ROW_HEIGHT = 76

const { message, smart } = ImageRegistry

/**
 * `onOpen` and `onDelete` are already bound to the row, whereas `onChange` takes the row that
 * replaces it.
 */
interface RowProps<Row extends ActionRow> {
  row: Row
  grip: EntryPressProps
  onOpen(): void
  onChange(row: ActionRow): void
  onDelete(): void
}

/**
 * Leaves out `onOpen` to declare it again as optional, and `onChange` because the frame itself
 * edits nothing.
 */
interface FrameProps extends Omit<RowProps<ActionRow>, 'onChange' | 'onOpen'> {
  name: string
  nameStyle?: StyleProp<TextStyle>
  picture: ImageSourcePropType | undefined
  /** Room of the device, shown before the name in a lighter colour. */
  roomLabel?: string
  /** Undefined if the device or scene of the action is gone: the row can't be opened then. */
  onOpen?(): void
  /** Shown under the name. */
  children?: ReactNode
  /**
   * Placed beside the pressable area, not inside it, so that using a control here doesn't also
   * open the row.
   */
  end?: ReactNode
}

/** Common layout of all actions: drag handle, picture, name, and a swipe to delete. */
function Frame(props: FrameProps) {
  const { row, grip, name, nameStyle, picture, roomLabel, onOpen, onDelete, children, end } = props
  // Only device actions can lack a command. An undefined and an empty `cmdId` both count as unset
  // and give the card a red border.
  const isUnset = row.cellGroup === 'task' && !row.cmdId
  // `grip` is spread after `onPress`, so a prop of the same name in it would win. The order of the
  // children matters too: the pressable `Row` comes first and lies behind the picture and texts.
  return (
    <SwipeRow
      name={name}
      closesAfter={2000}
      actions={[{ label: lan_str('message_delete'), onPress: onDelete }]}
      style={[styles.card, isUnset && styles.unset]}
    >
      <View style={styles.row}>
        <SortHandle />
        <View style={styles.main}>
          <Row label={name} disabled={!onOpen} style={styles.ground} onPress={onOpen} {...grip}>
            {null}
          </Row>
          <View style={styles.picturePlace}>
            <Picture source={picture} style={styles.picture} resizeMode="contain" />
          </View>
          <View style={styles.texts}>
            <View style={styles.name}>
              {!!roomLabel && (
                <Text style={styles.roomLabel} numberOfLines={1}>
                  {roomLabel}
                </Text>
              )}
              <Text style={[styles.nameText, nameStyle]} numberOfLines={1}>
                {name}
              </Text>
            </View>
            {children}
          </View>
        </View>
        {end}
        {row.isnew && <View style={styles.badge} />}
      </View>
    </SwipeRow>
  )
}

/**
 * Has three outcomes: a placeholder if the device is gone, its name with an error text if the
 * service type has changed, or its name with the summary of the command.
 */
function DeviceAction({ row, onOpen, onChange, ...frame }: RowProps<DeviceRow>) {
  const record = useService(row.devId, row.ep)
  // Called before the check below, since hooks must run in the same order at each render. So it
  // also receives an undefined record.
  const roomLabel = useRoomLabel(record)
  if (!record?.svcId) {
    return (
      <Frame
        {...frame}
        row={row}
        name={lan_str('smart_device_delete')}
        nameStyle={styles.gone}
        picture={message.icon_mess_default}
      />
    )
  }
  // The row's command belongs to the service type it was saved with. If the row has `svcId` '1'
  // and the endpoint now reports '3', the device is still named, but the action is shown as
  // invalid and can't be opened.
  const isSame = record.svcId === row.svcId
  return (
    <Frame
      {...frame}
      row={row}
      name={record.svcName ?? ''}
      roomLabel={roomLabel}
      picture={serviceIcon(record)}
      onOpen={isSame ? onOpen : undefined}
    >
      {isSame ? (
        <ActionSummary row={row} record={record} onChange={onChange} />
      ) : (
        <Text style={styles.gone}>{lan_str('smart_add_invalid_task')}</Text>
      )}
    </Frame>
  )
}

function SceneAction({ row, onOpen, ...frame }: RowProps<SceneRow>) {
  // Returns the store's own object, not a copy, so that the result stays equal while this scene is
  // unchanged.
  const scene = useAppSelector(({ devStore }) =>
    devStore.scenelist.find(({ sceneId }) => sceneId === row.sceneId),
  )
  return (
    <Frame
      {...frame}
      row={row}
      name={scene?.name ?? lan_str('smart_scenes_delete')}
      nameStyle={scene ? styles.green : styles.gone}
      picture={findPicture('sceneIcon', scene?.icon ?? 'scene_icon_delete')}
      onOpen={scene && onOpen}
    />
  )
}

/**
 * The switch sets what the action will do to the other task when it runs. It changes `taskState`
 * in the row and leaves the task in the store as it is.
 */
function TaskSwitchAction({ row, onOpen, onChange, ...frame }: RowProps<SmartRow>) {
  // The type decides which list is searched, and by which id field. A row with `ptype` '1' and
  // `smartId` '7' is looked up among the timers only, even if a linkage has the id '7' as well.
  const isRoutine = row.ptype === '2'
  const task = useAppSelector(({ devStore }) =>
    isRoutine
      ? devStore.linkageTaskList.find(({ programId }) => programId === row.smartId)
      : devStore.timeTaskList.find(({ iftttId }) => iftttId === row.smartId),
  )
  // Any value but '1' counts as off, and the switch then writes '1'.
  const isOn = row.taskState === '1'
  // The task's name is lost with the task, so the placeholder at least tells which kind it was.
  if (!task) {
    const label = isRoutine ? 'smart_task_switch_linkage' : 'smart_task_switch_time'
    const content = {
      name: lan_str(label),
      nameStyle: styles.gone,
      picture: message.icon_mess_default,
    }
    // `onOpen` isn't part of `frame`, which makes this row impossible to open, while `onDelete` is
    // still passed on.
    return <Frame {...frame} {...content} row={row} />
  }
  return (
    <Frame
      {...frame}
      row={row}
      name={task.name}
      nameStyle={styles.green}
      picture={isRoutine ? smart.icon_task_switch_linkage : smart.icon_task_switch_time}
      onOpen={onOpen}
      end={
        <Switch
          label={task.name}
          value={isOn}
          onValueChange={() => onChange({ ...row, taskState: isOn ? '0' : '1' })}
        />
      }
    />
  )
}

/** Handlers that all rows of the list share. */
export interface RowActions {
  /**
   * These take the row as an argument so that one function serves all rows. They should keep their
   * identity between renders, or the `memo` of `ActionRowView` has no effect.
   */
  open(row: ActionRow): void
  change(row: ActionRow): void
  remove(row: ActionRow): void
}

interface ActionRowViewProps extends RowActions {
  row: ActionRow
  grip: EntryPressProps
}

/** Row for one action of a task, with a text that says what it does. */
export const ActionRowView = memo(function ActionRowView(props: ActionRowViewProps) {
  const { row, grip, open, change, remove } = props
  // Binds the shared handlers to this row. The closures are new at each render, so rerenders are
  // saved only by the `memo` around this component, which compares the unbound props.
  const own = { grip, onOpen: () => open(row), onChange: change, onDelete: () => remove(row) }
  // Each case passes `row` separately from `own`, because the switch narrows its type to the one
  // that the component expects.
  switch (row.cellGroup) {
    case 'task':
      return <DeviceAction {...own} row={row} />
    case 'scene':
      return <SceneAction {...own} row={row} />
    case 'smart':
      return <TaskSwitchAction {...own} row={row} />
    case 'message': {
      // A message refers to nothing in the store, so it has no placeholder and can always be
      // opened.
      const content = { nameStyle: styles.green, picture: smart.icon_task_message }
      return <Frame {...own} {...content} row={row} name={row.msg} />
    }
  }
})

/**
 * `pointerEvents` decides where a press lands. `box-none` on `texts` lets the quick buttons in it
 * react, while presses between them, and those on the name or picture, fall through to `ground`
 * and open the row.
 */
const styles = StyleSheet.create({
  card: {
    height: ROW_HEIGHT - Space.s,
    marginHorizontal: Space.l,
    borderRadius: Radius.tile,
    backgroundColor: Colors.white,
    overflow: 'hidden',
  },
  unset: { borderWidth: 1, borderColor: Colors.red },
  row: {
    height: ROW_HEIGHT - Space.s,
    flexDirection: 'row',
    alignItems: 'center',
    paddingEnd: Space.m,
    backgroundColor: Colors.white,
  },
  main: { flex: 1, height: '100%', flexDirection: 'row', alignItems: 'center', gap: Space.m },
  // Pressable background of the row. It lies behind the texts, so that buttons among them receive
  // their own presses.
  ground: { ...StyleSheet.absoluteFill, borderBottomWidth: 0, borderRadius: Radius.tile },
  // Set on a `View` around the picture, as Android ignores `pointerEvents` on the image itself.
  picturePlace: { pointerEvents: 'none' },
  picture: { width: 32, height: 32 },
  texts: { flex: 1, alignItems: 'flex-start', pointerEvents: 'box-none' },
  name: { flexDirection: 'row', gap: Space.xs, maxWidth: '100%', pointerEvents: 'none' },
  nameText: { ...Type.row, flexShrink: 0, maxWidth: '100%' },
  /** Shrinks so that the name fits. */
  roomLabel: { ...Type.row, flexShrink: 1, color: Colors.threeFsColor },
  green: { color: Colors.greenText },
  gone: { color: Colors.red },
  badge: {
    position: 'absolute',
    top: Space.s,
    end: Space.s,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: Colors.red,
  },
})
