/*
 * Filters the device catalogue while the user types and passes the selected type to `addDevice`.
 * The categories arrive as route parameters, so the page itself loads nothing.
 */
import { useState } from 'react'
import { FlatList } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { pictureOf } from '@/device'
import { lan_str } from '@/i18n'
import {
  EmptyState,
  ImageRegistry,
  Page,
  Row,
  RowArrow,
  RowIcon,
  RowText,
  SearchBar,
  useBusy,
} from '@/ui'

import { addDevice } from '../addDevice'

import { searchTypes } from './catalogue'

/** Searches the catalogue for a device type by its name. */
export function SearchView({ route, navigation }: ScreenProps<'Device_Add_Search'>) {
  const [text, setText] = useState('')
  const [, run] = useBusy()
  // Recomputed on each render, so the results follow the text without any state of their own.
  const found = searchTypes(route.params.categories, text)
  // Text of spaces alone counts as no input, so the empty state appears only for a real search
  // without results. The index in the row key keeps keys unique if a type is found twice.
  return (
    <Page noScrollView title={lan_str('device_search_name')}>
      <SearchBar
        autoFocus
        leadsAway
        prompt={lan_str('device_search_name')}
        value={text}
        onChange={setText}
        onCancel={navigation.goBack}
      />
      {text.trim() && !found.length ? (
        <EmptyState
          picture={ImageRegistry.deviceIcon.icon_notDevice}
          text={lan_str('device_search_name_no')}
        />
      ) : (
        <FlatList
          data={found}
          keyExtractor={({ devType }, index) => `${devType} ${index}`}
          keyboardShouldPersistTaps="handled"
          renderItem={({ item: { devType, name, icon } }) => (
            <Row onPress={() => void run(async () => addDevice({ devType, name }))}>
              <RowIcon source={pictureOf(icon)} />
              <RowText>{name}</RowText>
              <RowArrow />
            </Row>
          )}
        />
      )}
    </Page>
  )
}
