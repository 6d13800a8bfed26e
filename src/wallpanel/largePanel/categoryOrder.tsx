import { useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'

import { handBack, type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import {
  Colors,
  Height,
  Page,
  Row,
  RowText,
  SortableList,
  SortableScrollView,
  SortHandle,
} from '@/ui'

import { categoryTitle } from './categories'

/** Sorts the categories of a large panel; going back returns the order to the editor. */
export function CategoryOrderView({ route }: ScreenProps<'ZuzezI_ComSort'>) {
  const { order: opened } = route.params
  const navigation = useNavigation()
  const [order, arrange] = useState(opened)

  useEffect(() => {
    if (order === opened) return
    return navigation.addListener('beforeRemove', (event) => {
      if (!['GO_BACK', 'POP'].includes(event.data.action.type)) return
      event.preventDefault()
      handBack('ZuzezI_SettingNew', { order })
    })
  }, [navigation, opened, order])

  return (
    <Page noScrollView title={lan_str('vudavo_smart_screen_sort')}>
      <SortableScrollView>
        <SortableList
          ids={order}
          height={Height.row}
          onOrder={arrange}
          renderItem={(name) => (
            <Row style={styles.row}>
              <SortHandle />
              <RowText lines={1}>{categoryTitle(name)}</RowText>
            </Row>
          )}
        />
      </SortableScrollView>
    </Page>
  )
}

const styles = StyleSheet.create({ row: { height: Height.row, backgroundColor: Colors.white } })
