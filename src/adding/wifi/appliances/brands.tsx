/*
 * Shows the brands from the route params as a grid of buttons. A press asks the appliance platform
 * for that brand's products and pushes the product list with the reply.
 */
import { StyleSheet, View } from 'react-native'

import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { lan_str } from '@/i18n'
import { TovikSDKManager, type ApplianceBrand } from '@/platform/bridge'
import { Button, Page, Space, useBusy } from '@/ui'

import { callPlatformWithToast } from './reply'

/** List of the brands for a kind of appliance. */
export function BrandsView({ route, navigation }: ScreenProps<'Device_Add_JD_BrandList'>) {
  const { title = lan_str('device_add'), zmType, brandlist = [] } = route.params
  const [, run] = useBusy()
  const whenOnTop = useWhenOnTop()

  async function open({ name, cid, brand_id }: ApplianceBrand) {
    const found = await callPlatformWithToast<{ status: number; productlist: object[] }>(
      (callback) => TovikSDKManager.jd_getProductInfoList(cid, brand_id, callback),
    )
    // The toast has been shown by now, so the page just stays open for another press.
    if (!found) return
    const { productlist } = found
    // The reply may come many seconds after the press, when another page may be open, so the push
    // goes through `whenOnTop`.
    whenOnTop(() =>
      navigation.push('Device_Add_JD_ProductList', { title: name, zmType, productlist }),
    )
  }
  return (
    <Page title={title}>
      <View style={styles.brands}>
        {brandlist.map((brand) => (
          <Button
            key={brand.brand_id}
            outlined
            label={brand.name}
            style={styles.brand}
            onPress={() => void run(() => open(brand))}
          />
        ))}
      </View>
    </Page>
  )
}

/**
 * Three buttons take 3 × 31% = 93% of a row and leave the rest to the two gaps.
 */
const styles = StyleSheet.create({
  brands: { flexDirection: 'row', flexWrap: 'wrap', gap: Space.m, padding: Space.l },
  brand: { width: '31%' },
})
