/*
 * Shows a product with its picture, name and price, and passes a tap to `clickOneProduct`, which
 * records the click before it opens the link.
 */
import { Image, StyleSheet, View } from 'react-native'

import { Colors, ImageRegistry, Radius, Row, Space, Text, Type, useBusy } from '@/ui'

import { clickOneProduct, type StoreWare } from './requests'

/** Row for a product; a tap opens it on the partner's site. */
export function WareRow({ ware }: { ware: StoreWare }) {
  // Each row has its own busy state: a second tap on this row is ignored until the first one is
  // done, while other rows still react.
  const [isBusy, run] = useBusy()
  return (
    <Row
      label={ware.wareName}
      disabled={isBusy}
      style={styles.row}
      onPress={() => void run(() => clickOneProduct(ware))}
    >
      <Image source={{ uri: ware.imgUrl }} style={styles.picture} resizeMode="contain" />
      <View style={styles.texts}>
        <Text style={styles.name} numberOfLines={3}>
          {ware.wareName}
        </Text>
        <View style={styles.foot}>
          <Text style={styles.price}>￥{ware.unitPrice}</Text>
          <Image source={ImageRegistry.JDStore.shoppinglist} style={styles.cart} />
        </View>
      </View>
    </Row>
  )
}

/**
 * `stretch` makes the texts as high as the picture, so that `space-between` can put the name at
 * the top and the price at the bottom, even if the name has a single line.
 */
const styles = StyleSheet.create({
  row: {
    alignItems: 'stretch',
    marginBottom: Space.m,
    padding: Space.m,
    borderBottomWidth: 0,
    borderRadius: Radius.tile,
    backgroundColor: Colors.white,
  },
  picture: { width: 96, height: 96, borderRadius: Radius.tile },
  texts: { flex: 1, justifyContent: 'space-between', gap: Space.s },
  name: { ...Type.body, lineHeight: 20 },
  foot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  price: { ...Type.section, color: Colors.red },
  cart: { width: 28, height: 28 },
})
