/*
 * Leads the user from a list of brands, or a search in it, to the next page for a new remote. The
 * entries of `sources` hold what differs between the libraries, so the same two components serve
 * several routes. `BrandsView` reads the brands and passes them on to the search, together with
 * the data about the blaster. Both pages end in the same step: `next` picks the route and
 * `newRemote` builds its parameters.
 */
import { useState } from 'react'
import { FlatList, KeyboardAvoidingView, SectionList, StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import {
  Colors,
  EmptyState,
  ImageRegistry,
  Page,
  QueryState,
  Pressable,
  Row,
  RowArrow,
  RowText,
  Screen,
  SearchBar,
  Space,
  Text,
  Type,
  useQuery,
} from '@/ui'

import { findBrands, newRemote, searchable, sources, type Brand } from './brands'

const BrandRow = ({ name, onPress }: { name: string; onPress(): void }) => (
  <Row style={styles.brand} onPress={onPress}>
    <RowText lines={2}>{name}</RowText>
    <RowArrow />
  </Row>
)

/** Page to select the brand of the appliance that a new remote is for. */
export function BrandsView({ route, navigation }: ScreenProps<keyof typeof sources>) {
  // The route name selects how the brands are read, which search page opens and what follows a
  // choice.
  const { read, search, next } = sources[route.name]
  const { deviceId, epNum, did, tid } = route.params
  const query = useQuery({ deviceId, epNum, did, tid }, read)
  // Until the brands are read, `groups` is empty and `library` adds nothing. Afterwards `library`
  // holds whatever `read` returned besides the groups, and travels along to the next pages.
  const { groups = [], ...library } = query.data ?? {}
  // `library` is spread last, so a field of the same name in it would replace `deviceId` or `tid`.
  const blaster = { deviceId, tid, ...library }

  // A group without a name gets no heading. While there are no groups, `QueryState` takes the
  // place of the rows and gets the whole query to show its state.
  return (
    <Page noScrollView title={lan_str('infrared_transponder_choose_brand')}>
      <Pressable
        role="button"
        // The search gets the brands when it opens.
        disabled={!query.data}
        style={styles.search}
        onPress={() => navigation.push(search, { ...blaster, allBrands: searchable(groups) })}
      >
        <Text style={styles.prompt}>{lan_str('infrared_transponder_search_brand')}</Text>
      </Pressable>
      <SectionList
        sections={groups.map(({ name, brands }) => ({ name, data: brands }))}
        keyExtractor={({ id }) => id}
        renderSectionHeader={({ section: { name } }) =>
          name ? (
            <Text role="heading" style={styles.group}>
              {name}
            </Text>
          ) : null
        }
        renderItem={({ item }) => (
          <BrandRow
            name={item.name}
            onPress={() => navigation.push(next(blaster), newRemote(blaster, item))}
          />
        )}
        ListEmptyComponent={<QueryState {...query} />}
      />
    </Page>
  )
}

type SearchProps = ScreenProps<'Infrared_Brand_search' | 'Yaokan_Infrared_BrandSearch'>

/** Page to search for a brand by a part of its name. */
export function BrandSearchView({ route, navigation }: SearchProps) {
  // The brands arrive as a parameter, so the search makes no request of its own. They are split
  // off to keep the long list out of the parameters of the next page.
  const { allBrands, ...blaster } = route.params
  // Reverses the lookup of `BrandsView`: it finds the entry that names this route as its search
  // page. The `!` relies on such an entry; for a search route missing from `sources`, the
  // destructuring would throw.
  const { next } = Object.values(sources).find(({ search }) => search === route.name)!
  const [text, setText] = useState('')
  const { top } = useSafeAreaInsets()
  const open = (brand: Brand) => navigation.push(next(blaster), newRemote(blaster, brand))

  // The row key joins id and index, so a brand that occurs twice in the results still gets two
  // different keys. If nothing is found, the picture appears just when there is a text; before the
  // user types, the space stays blank.
  return (
    <Screen safe style={{ paddingTop: top }}>
      <SearchBar
        autoFocus
        leadsAway
        prompt={lan_str('infrared_transponder_search_brand')}
        value={text}
        onChange={setText}
        onCancel={() => navigation.goBack()}
      />
      <KeyboardAvoidingView behavior="padding" style={styles.results}>
        <FlatList
          data={findBrands(allBrands, text)}
          keyExtractor={({ id }, index) => `${id} ${index}`}
          keyboardShouldPersistTaps="handled"
          renderItem={({ item }) => <BrandRow name={item.name} onPress={() => open(item)} />}
          ListEmptyComponent={
            text ? (
              <EmptyState
                picture={ImageRegistry.deviceIcon.icon_notDevice}
                text={lan_str('device_search_name_no')}
              />
            ) : null
          }
        />
      </KeyboardAvoidingView>
    </Screen>
  )
}

/**
 * The radius of 22 is half the minimum height of 44, which makes the ends of the search button
 * round. Change the two together.
 */
const styles = StyleSheet.create({
  search: {
    minHeight: 44,
    justifyContent: 'center',
    margin: Space.m,
    paddingHorizontal: Space.l,
    borderRadius: 22,
    backgroundColor: Colors.white,
  },
  prompt: { ...Type.row, color: Colors.threeFsColor },
  results: { flex: 1 },
  brand: { backgroundColor: Colors.white },
  group: { ...Type.hint, paddingHorizontal: Space.l, paddingVertical: Space.s },
})
