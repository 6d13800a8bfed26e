import { useState } from 'react'

import { sendToGateway, currentGatewayId, houseCmd } from '@/app/gateway/requests'
import { signOut } from '@/app/sign-in/signOut'
import { lan_str } from '@/i18n'
import { Button, Page, Row, RowCheck, RowText, Section, useBusy } from '@/ui'

import { sendReasons } from './requests'

const reasons = [
  ['1', 'fallbackv6_noused'],
  ['2', 'fallbackv6_notuseful'],
  ['3', 'fallbackv6_notsupport'],
  ['4', 'fallbackv6_other'],
] as const

/**
 * Joins the ticked options with commas, in the order of the page instead of the order in which they
 * were ticked.
 */
export const optionsOf = (ticked: readonly string[]) =>
  reasons
    .map(([key]) => key)
    .filter((key) => ticked.includes(key))
    .join(',')

/**
 * Page to roll the gateway back to the previous generation of its software. That software works
 * with another app, so the user is then signed out of this app.
 */
export function Rollback() {
  const [ticked, setTicked] = useState<string[]>([])
  const [isBusy, run] = useBusy()

  async function rollBack() {
    const gateway = currentGatewayId()
    void sendReasons(optionsOf(ticked))
    if (!gateway) return
    const [{ status }] = await sendToGateway(houseCmd('60', gateway))
    if (status === 0) await signOut()
  }

  return (
    <Page
      foot={
        <Button
          label={lan_str('fallbackv6_ok')}
          disabled={!ticked.length}
          busy={isBusy}
          onPress={() => void run(rollBack)}
        />
      }
    >
      <Section title={lan_str('fallbackv6_hint')}>
        {reasons.map(([key, text]) => {
          const isChosen = ticked.includes(key)
          return (
            <Row
              key={key}
              isChosen={isChosen}
              onPress={() =>
                setTicked(isChosen ? ticked.filter((one) => one !== key) : [...ticked, key])
              }
            >
              <RowCheck />
              <RowText>{lan_str(text)}</RowText>
            </Row>
          )
        })}
      </Section>
    </Page>
  )
}
