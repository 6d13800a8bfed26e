/*
 * Opens the app's scanner on the way to moving a house's data to a new gateway, and checks where
 * each kind of code leads. Every test first sets what the camera shows, then lets `atScanner` make
 * a backup and click through to the scanner. The code comes either from the camera or through the
 * text field, and the test waits for the page or message that follows from it.
 */
import { createHome, otherClient, signedIn, withApp } from '../support/app'
import { cameraSwitches, showToCamera } from '../support/camera'

withApp(...cameraSwitches)

/** Opens the scanner for the QR code of a new gateway, which will replace the gateway of a house. */
async function atScanner() {
  const home = await createHome()
  const phone = await otherClient(home.account, home.password, home.gwId)
  const backup = { houseId: home.houseId, deviceId: home.gwId }
  // A second client of the same account posts the backup and hangs up before the tested phone
  // signs in.
  await phone.post('/iot/v7/user/house/data/backup', backup)
  phone.hangUp()
  const { page } = await signedIn(home)
  await page.getByRole('button', { name: 'Test home' }).click()
  await page.getByText('View', { exact: true }).click()
  await page.getByText('Place data management').click()
  await page.getByText('Data transfer').click()
  await page.getByRole('button', { name: 'Start transfer' }).click()
  return page
}

test('a gateway is found by the code that the camera sees', async () => {
  showToCamera('GWQ4100077')
  const page = await atScanner()
  const found = page.getByTestId('Mine_HouseDataMigrate')
  await found.getByText('GWQ4100077').waitFor()
})

test('a code can be typed too, and is rejected if it is not of a gateway', async () => {
  showToCamera()
  const page = await atScanner()
  const scanner = page.getByTestId('Device_QRScan')
  await scanner.getByPlaceholder('Or type or paste the code').fill('KX6300001')
  await page.keyboard.press('Enter')
  await page.getByText('The device does not support data migration').waitFor()
  await page.getByRole('button', { name: 'Got it' }).click()
  await page.getByTestId('Mine_HouseDataMigrateTip').waitFor()
  // `detached` means that the scanner has left the DOM. One that was merely hidden below the other
  // page would fail here.
  await scanner.waitFor({ state: 'detached' })
})

test('after visiting the list of supported devices the scanner reads the next code', async () => {
  showToCamera()
  const page = await atScanner()
  const code = page.getByTestId('Device_QRScan').getByPlaceholder('Or type or paste the code')
  await code.fill('GW2025000014')
  await page.keyboard.press('Enter')
  await page.getByRole('dialog').getByRole('link').click()
  await page.getByTestId('Mine_SupportView').waitFor()
  await page.goBack()
  // `code` is a locator, which looks up the field at each use, so it also works if the scanner was
  // drawn anew after the visit.
  await code.fill('KX6300001')
  await page.keyboard.press('Enter')
  await page.getByText('The device does not support data migration').waitFor()
})

test('the code of a camera begins to add it, also while a gateway is looked for', async () => {
  showToCamera('(SN:KX6100077,DT:KX61,SC:L2A7F3C9,NC:015)')
  const page = await atScanner()
  await page.getByTestId('Ai_CameraInputWifi').waitFor()
})
