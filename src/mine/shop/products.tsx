import { useEffect, useState } from 'react'
import { ActivityIndicator, FlatList, StyleSheet, View } from 'react-native'

import { type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { Colors, EmptyState, ImageRegistry, Page, Space, Text, Type } from '@/ui'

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
  const [phase, setPhase] = useState<'reading' | 'failed' | 'ready'>('reading')

  useEffect(() => {
    if (phase === 'reading') void getBrandlist(svcId).then((found) => found && setBrands(found))
  }, [phase, svcId])
  useEffect(() => {
    // The products of a brand that was chosen before would stand under the name of this one.
    let isWanted = true
    void getWareProduct(svcId, asked.brand?.brandId).then((reply) => {
      if (!isWanted) return
      // Without an answer to a further choice, the products of the last one stay.
      setPhase((before) => (reply || before === 'ready' ? 'ready' : 'failed'))
      if (reply?.resultCode === 0 && reply.data) setProducts(reply.data.wares ?? [])
    })
    return () => {
      isWanted = false
    }
  }, [asked, svcId])

  function retry() {
    setPhase('reading')
    ask({})
  }

  return (
    <Page isFixed title={title}>
      {phase === 'failed' ? (
        <EmptyState
          picture={ImageRegistry.common.net_no_wan}
          text={lan_str('home_no_network')}
          action={{ label: lan_str('house_retry'), onPress: retry }}
        />
      ) : phase === 'reading' ? (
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
