/*
 * Lists a brand's products for which the app supports the Wi-Fi setup, one card each. Choosing a
 * card, directly or by way of its model sheet, fetches the product's description, picks the
 * matching manual from it and pushes the Wi-Fi page with the product and the manual.
 */
import { Image, StyleSheet } from 'react-native'

import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { captioned, lan_str } from '@/i18n'
import { TovikSDKManager, type ApplianceProduct } from '@/platform/bridge'
import {
  askOnSheet,
  EmptyState,
  ImageRegistry,
  Page,
  Row,
  RowArrow,
  RowText,
  RowValue,
  Section,
  useBusy,
} from '@/ui'

import { supportsWifiSetup, manualOf, type Description } from './descriptions'
import { callPlatformWithToast } from './reply'

/**
 * Lets the user select a model. The selected model isn't used, as all models of a product are added
 * in the same way.
 */
const askModel = (models: string[]) =>
  askOnSheet<string>(
    (finish) =>
      models.map((model) => (
        <Row key={model} onPress={() => finish(model)}>
          <RowText>{model}</RowText>
        </Row>
      )),
    { needTitle: true, needScroll: true, titleStr: lan_str('appliance_models') },
  )

interface ProductCardProps {
  product: ApplianceProduct
  onChoose(): void
}

function ProductCard({ product, onChoose }: ProductCardProps) {
  const { name, img_url, product_models: models = [] } = product
  // Only checks that the sheet returned a model, then goes on exactly like a press on the
  // product's row.
  const choose = async () => {
    if (await askModel(models)) onChoose()
  }
  // A single model is shown as plain text that can't be pressed. Without models, the second row is
  // left out.
  const hasChoice = models.length > 1
  return (
    <Section>
      <Row onPress={onChoose}>
        <Image source={{ uri: img_url }} style={styles.picture} resizeMode="contain" />
        <RowText lines={1}>{name}</RowText>
        <RowArrow />
      </Row>
      {models[0] && (
        <Row onPress={hasChoice ? () => void choose() : undefined}>
          <RowText>{captioned('house_model', models[0])}</RowText>
          {hasChoice && <RowValue>● ● ●</RowValue>}
        </Row>
      )}
    </Section>
  )
}

/** List of a brand's products for one kind of appliance. */
export function ProductsView({ route, navigation }: ScreenProps<'Device_Add_JD_ProductList'>) {
  const { title = lan_str('device_add'), zmType, productlist = [] } = route.params
  // Keeps `config_type` 1100 to 1199, so the empty state can appear even though the brand has
  // products.
  const products = productlist.filter(supportsWifiSetup)
  const [, run] = useBusy()
  const whenOnTop = useWhenOnTop()

  async function open(devData: ApplianceProduct) {
    const found = await callPlatformWithToast<{ status: number; info: Description }>((callback) =>
      TovikSDKManager.jd_getProductDesc(devData.product_uuid, callback),
    )
    if (!found) return
    // May be `undefined`, for example for `config_type` 1116 with `desc_version` 2. The next page
    // opens all the same, so it has to cope without a manual.
    const descInfo = manualOf(found.info, devData)
    const params = { title: devData.name, devData, zmType, descInfo }
    // The user may have moved on during the request, hence no direct push.
    whenOnTop(() => navigation.push('Device_Add_JD_ConfigWifi', params))
  }
  return (
    <Page title={title}>
      {products.map((product) => (
        <ProductCard
          key={product.id}
          product={product}
          onChoose={() => void run(() => open(product))}
        />
      ))}
      {!products.length && (
        <EmptyState
          picture={ImageRegistry.deviceIcon.icon_notDevice}
          text={lan_str('appliance_none')}
        />
      )}
    </Page>
  )
}

const styles = StyleSheet.create({ picture: { width: 44, height: 44 } })
