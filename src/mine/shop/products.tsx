import { useEffect, useState } from 'react'
import { ActivityIndicator, FlatList, StyleSheet, View } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Colors, Page, Space, Text, Type } from '@/ui'

import { BrandPicker } from './brandPicker'
import { getBrandlist, getWareProduct, type StoreBrand, type StoreWare } from './requests'
import { WareRow } from './wareRow'

/** All products of one kind of appliance, or those of one brand. */
export function ProductsView({ route }: ScreenProps<'JD_Store_ProductFilter'>) {
  const { svcId = '', title = lan_str('my_mivo_life') } = route.params ?? {}
  const [products, setProducts] = useState<StoreWare[]>([])
  const [brands, setBrands] = useState<StoreBrand[]>([])
  /** Another object with every choice, so that the same brand is asked for again too. */
  const [asked, ask] = useState<{ brand?: StoreBrand }>({})
  const [isLoading, setLoading] = useState(true)

  useEffect(() => {
    void getBrandlist(svcId).then((found) => found && setBrands(found))
  }, [svcId])
  useEffect(() => {
    // The products of a brand that was chosen before would stand under the name of this one.
    let isWanted = true
    void getWareProduct(svcId, asked.brand?.brandId).then((reply) => {
      if (!isWanted || !reply) return
      setLoading(false)
      if (reply.resultCode === 0 && reply.data) setProducts(reply.data.wares ?? [])
    })
    return () => {
      isWanted = false
    }
  }, [asked, svcId])

  return (
    <Page isFixed title={title}>
      {isLoading ? (
        <View style={styles.loading}>
          <ActivityIndicator size="large" color={Colors.green} />
          <Text style={styles.hint}>{lan_str('smart_loading')}</Text>
        </View>
      ) : (
        <>
          <BrandPicker brands={brands} chosen={asked.brand} onChoose={(brand) => ask({ brand })} />
          <FlatList
            data={products}
            keyExtractor={({ skuId }) => String(skuId)}
            renderItem={({ item }) => <WareRow ware={item} />}
            contentContainerStyle={styles.list}
          />
        </>
      )}
    </Page>
  )
}

const styles = StyleSheet.create({
  loading: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: Space.m },
  hint: { ...Type.body, color: Colors.threeFsColor },
  list: { padding: Space.l },
})
