import { useState } from 'react'
import { FlatList, StyleSheet } from 'react-native'

import { writeAttributes } from '@/app/gateway/requests'
import { useIfOnTop, type ScreenProps } from '@/app/navigation'
import { useHouse } from '@/app/store'
import { SvcType } from '@/app/store/svcType'
import { timeZones, type TimeZoneEntry } from '@/app/utils/timeZones'
import { lan_str } from '@/i18n'
import {
  Colors,
  EmptyState,
  Height,
  ImageRegistry,
  Page,
  Row,
  RowCheck,
  RowText,
  SearchBar,
  useBusy,
} from '@/ui'

import { tellTimeout } from '../../commands'

export interface GatewayZoneParams {
  /** The gateway that is set; the main one where it is left out. */
  devId?: string
  /** The zone that it is in now. */
  zone?: string
  /** In capitals: "CN". */
  language: string
  refresh(zone: TimeZoneEntry): void
}

/** So many zones stand above the present one when the list opens. */
const ABOVE = 3

const rowLayout = (_: unknown, index: number) => ({
  index,
  length: Height.row,
  offset: Height.row * index,
})

/** Asks in which time zone a gateway is. */
export function GatewayZonePage({ route, navigation }: ScreenProps<'Mine_GatewayZone'>) {
  const { mainGwId = '' } = useHouse()
  const { devId = mainGwId, zone, language, refresh } = route.params
  const [search, setSearch] = useState('')
  const [isSaving, run] = useBusy()
  const ifOnTop = useIfOnTop()
  const nameOf = (entry: TimeZoneEntry) => entry[language === 'CN' ? 'cn' : 'en']
  const found = timeZones.filter((entry) => nameOf(entry).includes(search))

  async function choose(entry: TimeZoneEntry) {
    const [{ status }] = await writeAttributes(devId, {
      endpoint: 1,
      svcId: SvcType.svcGateway,
      attrId: '9',
      attrValue: entry.en === 'Asia/Beijing' ? 'Asia/Shanghai' : entry.en,
    })
    if (status !== 0) return tellTimeout()
    refresh(entry)
    ifOnTop(navigation.goBack)
  }

  return (
    <Page isFixed title={lan_str('house_time_zone')}>
      <SearchBar
        prompt={lan_str('house_search')}
        value={search}
        onChange={(text) => setSearch(text.slice(0, 20))}
        onCancel={() => setSearch('')}
      />
      {found.length ? (
        <FlatList
          key={search}
          data={found}
          getItemLayout={rowLayout}
          initialScrollIndex={Math.max(found.findIndex(({ en }) => en === zone) - ABOVE, 0)}
          keyExtractor={({ en }) => en}
          keyboardShouldPersistTaps="handled"
          renderItem={({ item }) => (
            <Row
              isOneOf
              isChosen={item.en === zone}
              disabled={isSaving}
              style={styles.row}
              onPress={() => void run(() => choose(item))}
            >
              <RowText>{nameOf(item)}</RowText>
              <RowCheck />
            </Row>
          )}
        />
      ) : (
        <EmptyState
          picture={ImageRegistry.mine.mine_icon_no_zone}
          text={lan_str('mine_no_time_zone')}
        />
      )}
    </Page>
  )
}

const styles = StyleSheet.create({ row: { height: Height.row, backgroundColor: Colors.white } })
