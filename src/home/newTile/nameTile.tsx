/*
 * Asks for the name of a tile whose devices were chosen on the page before, and lists those
 * devices below the field. The tile is created only when the header button is pressed, with
 * everything else it needs taken from the route.
 */
import { useState } from 'react'

import { useWhenOnTop, type ScreenProps } from '@/app/navigation'
import { useMaxNameLength } from '@/app/utils/maxNameLength'
import { createTile, serviceIcon, ServiceLabel, showFailure } from '@/device'
import { keyOf } from '@/device/picker'
import { lan_str } from '@/i18n'
import { HeaderButton, Page, Row, RowIcon, Section, TextField, UI, useBusy } from '@/ui'

/** Last step of creating a tile for several devices: enter its name and save it. */
export function NameTileView({ route, navigation }: ScreenProps<'Home_AddTile_Result'>) {
  const { list, zoneId } = route.params
  const [name, setName] = useState('')
  // Disables the header button while the tile is being created, so that a second press can't
  // create another one.
  const [isBusy, run] = useBusy()
  const whenOnTop = useWhenOnTop()

  // The name sent has no spaces around it, and a name of spaces alone keeps the button disabled.
  // After a failure the page stays open with the name still entered.
  async function create() {
    const outcome = await UI.Loading.during(
      () => createTile(zoneId, list, name.trim()),
      lan_str('home_space_save_ing'),
    )
    // Closes the three pages that create a tile.
    if (outcome === 'made') whenOnTop(() => navigation.pop(3))
    else showFailure(outcome)
  }

  return (
    <Page
      title={lan_str('home_button_name')}
      headerEnd={
        <HeaderButton
          label={lan_str('app_determine')}
          disabled={!name.trim() || isBusy}
          onPress={() => void run(create)}
        />
      }
    >
      <Section title={lan_str('home_button_name')}>
        <Row>
          <TextField
            isInRow
            placeholder={lan_str('home_button_edit_name')}
            value={name}
            maxLength={useMaxNameLength()}
            onChangeText={setName}
          />
        </Row>
      </Section>
      <Section title={lan_str('smart_chosen_device')}>
        {list.map((record) => (
          <Row key={keyOf(record)}>
            <RowIcon source={serviceIcon(record)} />
            <ServiceLabel record={record} />
          </Row>
        ))}
      </Section>
    </Page>
  )
}
