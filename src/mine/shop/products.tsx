import { useState } from 'react'
import { FlatList, StyleSheet } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Button, NoAnswer, Page, Space, useAnswer, Waiting } from '@/ui'

import { BrandPicker } from './brandPicker'
import { getBrandlist, getWareProduct, type StoreBrand } from './requests'
import { WareRow } from './wareRow'

/** All products of one kind of appliance, or those of one brand. */
export function ProductsView({ route }: ScreenProps<'JD_Store_ProductFilter'>) {
  const { svcId = '', title = lan_str('my_mivo_life') } = route.params ?? {}
  const [brand, setBrand] = useState<StoreBrand>()
  const brands = useAnswer(svcId, getBrandlist)
  const products = useAnswer({ svcId, brandId: brand?.brandId ?? '' }, getWareProduct)
  const hasFailed = products.hasFailed && !products.answer

  function choose(chosen?: StoreBrand) {
    if (chosen?.brandId === brand?.brandId) products.again()
    else setBrand(chosen)
  }
  function retry() {
    if (!brands.answer) brands.again()
    products.again()
  }

  return (
    <Page isFixed title={title}>
      {!!brands.answer && <BrandPicker brands={brands.answer} chosen={brand} onChoose={choose} />}
      {!brands.answer && brands.hasFailed && !hasFailed && (
        <Button
          outlined
          label={lan_str('house_retry')}
          onPress={brands.again}
          style={styles.retry}
        />
      )}
      {hasFailed ? (
        <NoAnswer onRetry={retry} />
      ) : products.answer ? (
        <FlatList
          data={products.answer}
          keyExtractor={({ skuId }) => String(skuId)}
          renderItem={({ item }) => <WareRow ware={item} />}
          contentContainerStyle={styles.list}
        />
      ) : (
        <Waiting />
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  retry: { margin: Space.l, marginBottom: 0 },
  list: { padding: Space.l },
})
