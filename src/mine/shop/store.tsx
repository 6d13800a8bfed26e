/*
 * Builds the storefront from top to bottom: banners, one product on sale, the kinds of appliances
 * and the hot products. The sale and the hot products come from separate queries, so each part
 * appears when its own data arrives. Pressing a product goes through `clickOneProduct`, which
 * records the click before it opens the link. Pressing a kind leads to the product list, with the
 * kind's id and title as route parameters.
 */
import { Image, ScrollView, StyleSheet, View } from 'react-native'

import { NavigationService } from '@/app/navigation'
import { SvcType } from '@/app/store/svcType'
import { shopTexts } from '@/i18n/fixedTexts'
import {
  Colors,
  BackgroundPicture,
  ImageRegistry,
  Page,
  Pressable,
  Radius,
  Space,
  Text,
  Type,
  useQuery,
  useBusy,
} from '@/ui'

import { Banners } from './banners'
import { clickOneProduct, getHotwareProduct, getSaleProduct, type StoreWare } from './requests'
import { WareRow } from './wareRow'

/**
 * `as const` keeps the picture names as literal types, so that they can be used as keys of
 * `ImageRegistry.JDStore`. Each `svcId` also serves as the React key of its button, so a new entry
 * needs an id of its own.
 */
const kinds = [
  { picture: 'catogory_air', svcId: SvcType.svcAirConditioner, title: shopTexts.airConditioners },
  { picture: 'catogory_clean', svcId: SvcType.svcRobotVacuum, title: shopTexts.robotVacuums },
  { picture: 'catogory_fresh', svcId: SvcType.svcAirPurifierDevice, title: shopTexts.airPurifiers },
  { picture: 'catogory_extractor_hood', svcId: SvcType.svcRangeHood, title: shopTexts.rangeHoods },
] as const

/**
 * Heading of a section; its role lets screen readers announce it as one.
 */
const Title = ({ children }: { children: string }) => (
  <Text role="heading" style={styles.title}>
    {children}
  </Text>
)

/**
 * Card for the product on sale. The whole card is the button, and what looks like a button inside
 * it is only a picture. The card is disabled while a press is being handled, so a second press
 * can't record the click again.
 */
function FlashSale({ ware }: { ware: StoreWare }) {
  const [isBusy, run] = useBusy()
  const { daily_spike_bg, daily_spike_title, daily_spike_button } = ImageRegistry.JDStore
  return (
    <Pressable
      role="button"
      aria-label={ware.wareName}
      disabled={isBusy}
      style={styles.sale}
      onPress={() => void run(() => clickOneProduct(ware))}
    >
      <BackgroundPicture source={daily_spike_bg} resizeMode="stretch" />
      <View style={styles.saleTexts}>
        <Image source={daily_spike_title} style={styles.saleTitle} />
        <Text style={styles.saleName} numberOfLines={2}>
          {ware.wareName}
        </Text>
        <View style={styles.saleFoot}>
          <Text style={styles.price}>{ware.unitPrice}</Text>
          <Image source={daily_spike_button} style={styles.saleButton} />
        </View>
      </View>
      <Image source={{ uri: ware.imgUrl }} style={styles.salePicture} resizeMode="contain" />
    </Pressable>
  )
}

/** Storefront for a partner's appliances; they are bought on the partner's site. */
export function StoreView() {
  // The empty defaults let the page appear at once with its banners and kinds. As long as a list
  // hasn't been loaded, or if its first request failed, its part looks the same as with an empty
  // list.
  const { data: hotwares = [] } = useQuery('', getHotwareProduct)
  // Only the first product of this list is shown; if the list is empty, `salewares[0]` is
  // `undefined` and the card is left out.
  const { data: salewares = [] } = useQuery('', getSaleProduct)

  return (
    <Page title={shopTexts.name} contentStyle={styles.content}>
      <Banners />
      {salewares[0] && <FlashSale ware={salewares[0]} />}
      <Title>{shopTexts.kinds}</Title>
      <ScrollView horizontal showsHorizontalScrollIndicator={false}>
        <View style={styles.kinds}>
          {kinds.map(({ picture, svcId, title }) => (
            <Pressable
              key={svcId}
              role="button"
              aria-label={title}
              style={styles.kind}
              onPress={() => NavigationService.navigate('JD_Store_ProductFilter', { svcId, title })}
            >
              <Image source={ImageRegistry.JDStore[picture]} style={styles.kindPicture} />
            </Pressable>
          ))}
        </View>
      </ScrollView>
      <Title>{shopTexts.hot}</Title>
      {hotwares.map((ware) => (
        <WareRow key={ware.skuId} ware={ware} />
      ))}
    </Page>
  )
}

/**
 * In `sale`, `overflow: 'hidden'` cuts the background picture at the rounded corners. `saleTexts`
 * takes the width that the product's picture leaves, so a long name wraps instead of pushing the
 * picture out.
 */
const styles = StyleSheet.create({
  content: { padding: Space.l },
  title: { ...Type.section, marginTop: Space.xl, marginBottom: Space.m },
  sale: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Space.m,
    marginTop: Space.m,
    padding: Space.m,
    borderRadius: Radius.tile,
    backgroundColor: Colors.white,
    overflow: 'hidden',
  },
  saleTexts: { flex: 1, gap: Space.s },
  saleTitle: { width: 112, height: 26 },
  saleName: { ...Type.body, lineHeight: 20 },
  saleFoot: { flexDirection: 'row', alignItems: 'center', gap: Space.m },
  saleButton: { width: 84, height: 30 },
  salePicture: { width: 96, height: 96 },
  price: { ...Type.room, color: Colors.red },
  kinds: { flexDirection: 'row', gap: Space.l },
  kind: { padding: Space.s, borderRadius: Radius.tile, backgroundColor: Colors.white },
  kindPicture: { width: 56, height: 56 },
})
