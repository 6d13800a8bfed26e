/*
 * Draws the pending requests to join a house, one row with two buttons per request. Each button
 * hands its request to the parent's `onAnswer`, with false from the outlined button and true from
 * the other. Nothing is sent or removed here, so a row stays until the parent passes an array
 * without it. For an empty array the component yields false, so that neither the section title nor
 * the margin below it takes up space.
 */
import { StyleSheet, View } from 'react-native'

import { lan_str } from '@/i18n'
import { Button, Row, RowText, Section, Space } from '@/ui'

import { type HouseApplication } from './requests'

interface ApplicationsProps {
  applications: HouseApplication[]
  onAnswer(application: HouseApplication, agrees: boolean): void
}

/** Pending requests to join the house, each with buttons to accept or decline it. */
export const Applications = ({ applications, onAnswer }: ApplicationsProps) =>
  applications.length > 0 && (
    <View style={styles.list}>
      <Section title={lan_str('member_new_application')}>
        {applications.map((application) => (
          <Row key={application.reqId} style={styles.row}>
            <RowText>{`${lan_str('house_account')} ${application.grant_user}`}</RowText>
            <Button
              outlined
              label={lan_str('house_Refuse')}
              style={styles.button}
              onPress={() => onAnswer(application, false)}
            />
            <Button
              label={lan_str('house_agree')}
              style={styles.button}
              onPress={() => onAnswer(application, true)}
            />
          </Row>
        ))}
      </Section>
    </View>
  )

const styles = StyleSheet.create({
  list: { marginBottom: Space.m },
  row: { minHeight: 80, gap: Space.s },
  button: { height: 32, paddingHorizontal: Space.m },
})
