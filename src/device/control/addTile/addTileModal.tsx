/*
 * Lets the user tick devices of a tile in one sheet and turn them into a new custom tile in a
 * second sheet that opens on top. The ticks are kept as service keys; the list of chosen services
 * is derived from them on each render and feeds both the confirmation and `createTile`. The
 * entered name is held here too, so it survives closing and reopening the confirmation. Leaving or
 * finishing is only reported through `onClosed`: the first sheet closes when the parent calls
 * `close` on the ref.
 */
import { useCallback, useImperativeHandle, useRef, useState, type Ref } from 'react'
import { FlatList, Keyboard, StyleSheet } from 'react-native'

import { sevKey, type SvcRecord } from '@/app/store'
import { checkIsDefaultTileName } from '@/app/utils/tileKinds'
import { lan_str } from '@/i18n'
import {
  BackButton,
  Colors,
  HeaderButton,
  SheetHeader,
  Text,
  TitledModalBox,
  UI,
  useBusy,
  useFrame,
  type ModalControl,
} from '@/ui'

import { showRequestFailed } from '../../commands'

import { AddTileItem } from './addTileItem'
import { ConfirmSheet } from './confirmSheet'
import { createTile } from './createTile'
import { getCreateTileType } from './proposal'

export interface AddTileModalProps {
  ref?: Ref<ModalControl>
  /** Services of the tile that the sheet was opened from. */
  listData: SvcRecord[]
  zoneId: string
  /**
   * Called to close the sheet. The reason is "backClick" after a press on the back arrow, and empty
   * after a tile was created.
   */
  onClosed(reason: 'backClick' | ''): void
  onOpened?(): void
  cancelable?: boolean
}

const keyOf = ({ devId, ep }: SvcRecord) => sevKey(devId, ep)

/** Sheet to create a custom tile from some of a tile's devices. */
export function AddTileModal(props: AddTileModalProps) {
  const { ref, listData, zoneId, onClosed, onOpened, cancelable = true } = props
  const [keys, setKeys] = useState<string[]>([])
  const [name, setName] = useState('')
  const sheet = useRef<ModalControl>(null)
  const confirmation = useRef<ModalControl>(null)
  const { height } = useFrame()
  const [, run] = useBusy()
  // Follows the order of `listData`, not the order of the taps: with the list A, B, C, ticking C
  // and then A gives [A, C]. A key whose service has left `listData` drops out here, although it
  // stays in `keys`.
  const chosen = listData.filter((service) => keys.includes(keyOf(service)))

  // Opening clears the ticks of the previous visit but not the name, which `back` and a successful
  // `create` clear.
  useImperativeHandle(ref, () => ({
    open() {
      setKeys([])
      sheet.current?.open()
    },
    close: (callback) => sheet.current?.close(callback),
  }))

  // The update works on the previous keys instead of a captured list, so the callback needs no
  // dependencies and keeps its identity. The memoized rows rely on that: a tap then gives new
  // props only to the row whose tick changed.
  const choose = useCallback((devId: string, ep: number) => {
    const key = sevKey(devId, ep)
    setKeys((all) => (all.includes(key) ? all.filter((one) => one !== key) : [...all, key]))
  }, [])

  async function create() {
    // For a single device this is the device's own name, whatever was typed; the check below
    // applies to that name as well.
    const { tileName } = getCreateTileType(chosen, name)
    if (checkIsDefaultTileName(tileName)) {
      return UI.Toast(lan_str('home_shortcut_revise'), 3000, false, 'center')
    }
    Keyboard.dismiss()
    // Both failures return before the name is cleared or a sheet is closed, so the user can press
    // the button again with the same choice.
    const outcome = await UI.Loading.during(() => createTile(zoneId, chosen, tileName))
    if (outcome === 'unanswered') return showRequestFailed()
    if (outcome === 'refused') return UI.Toast(lan_str('home_add_failure'), 3000, false, 'center')
    UI.Toast(lan_str('house_create_success'), 1000, false, 'center')
    setName('')
    // `onClosed` is passed as the callback of `close` instead of being called directly, which
    // leaves the order of the two sheets to the confirmation.
    confirmation.current?.close(() => onClosed(''))
  }

  const back = () => {
    setName('')
    onClosed('backClick')
  }

  return (
    <>
      <TitledModalBox
        ref={sheet}
        titleStr={lan_str('home_add_new_shortcut')}
        cancelable={cancelable}
        onEscape={back}
        onOpened={onOpened}
        titleElement={
          <SheetHeader
            title={lan_str('home_add_new_shortcut')}
            start={<BackButton onPress={back} />}
            end={
              <HeaderButton
                label={lan_str('house_fulfill')}
                disabled={!chosen.length}
                onPress={() => confirmation.current?.open()}
              />
            }
          />
        }
      >
        <FlatList
          data={listData}
          extraData={keys}
          keyExtractor={keyOf}
          style={{ height: height * 0.7 }}
          ListHeaderComponent={<Text style={styles.hint}>{lan_str('home_shortcut_hint')}</Text>}
          renderItem={({ item }) => (
            <AddTileItem
              devId={item.devId}
              ep={item.ep}
              isChoose={keys.includes(keyOf(item))}
              tapGesActive={choose}
            />
          )}
        />
      </TitledModalBox>
      <ConfirmSheet
        ref={confirmation}
        chosen={chosen}
        name={name}
        onName={setName}
        onCreate={() => void run(create)}
      />
    </>
  )
}

const styles = StyleSheet.create({
  hint: { paddingHorizontal: 20, paddingBottom: 8, color: Colors.threeFsColor, fontSize: 14 },
})
