/*
 * Loads the brands and the products of one kind of appliance and lists the products below the
 * brand filter. The chosen brand is part of the products' query, so choosing another one only sets
 * the state. The two queries can fail separately: without brands the products are still shown,
 * with a retry button above them.
 */
import { useState } from 'react'
import { FlatList, StyleSheet } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Button, LoadError, Page, Space, useQuery, LoadingView } from '@/ui'

import { BrandPicker } from './brandPicker'
import { getBrandlist, getWareProduct, type StoreBrand } from './requests'
import { WareRow } from './wareRow'

/** Products of one kind of appliance, optionally of one brand only. */
export function ProductsView({ route }: ScreenProps<'JD_Store_ProductFilter'>) {
  const { svcId = '', title = lan_str('my_mivo_life') } = route.params ?? {}
  const [brand, setBrand] = useState<StoreBrand>()
  const brands = useQuery(svcId, getBrandlist)
  const products = useQuery({ svcId, brandId: brand?.brandId ?? '' }, getWareProduct)
  // If a reload fails while products are at hand, they stay visible; the error view is only for a
  // page with nothing to show.
  const hasFailed = products.hasFailed && !products.data

  // Setting the same brand again wouldn't change the query, so a repeated choice reloads the
  // products explicitly.
  function choose(chosen?: StoreBrand) {
    if (chosen?.brandId === brand?.brandId) products.refetch()
    else setBrand(chosen)
  }
  // The error view hides the separate retry button for the brands, so this one has to reload them
  // too if they are absent.
  function retry() {
    if (!brands.data) brands.refetch()
    products.refetch()
  }

  return (
    <Page noScrollView title={title}>
      {!!brands.data && <BrandPicker brands={brands.data} chosen={brand} onChoose={choose} />}
      {!brands.data && brands.hasFailed && !hasFailed && (
        <Button
          outlined
          label={lan_str('house_retry')}
          onPress={brands.refetch}
          style={styles.retry}
        />
      )}
      {hasFailed ? (
        <LoadError onRetry={retry} />
      ) : products.data ? (
        <FlatList
          data={products.data}
          keyExtractor={({ skuId }) => String(skuId)}
          renderItem={({ item }) => <WareRow ware={item} />}
          contentContainerStyle={styles.list}
        />
      ) : (
        <LoadingView />
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  retry: { margin: Space.l, marginBottom: 0 },
  list: { padding: Space.l },
})
