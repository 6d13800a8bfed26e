/*
 * Offers the planned services that fit one endpoint, and writes the name and icon of the chosen
 * one to the device. The parent opens the box through pickOpen on the ref; the rows come from
 * plannedFor and follow the store. A press runs setUp, which updates the store from the answers
 * and returns whether the box may close. The last row leaves the choice of name and icon to the
 * parent through customSvc.
 */
import { useImperativeHandle, useRef, type Ref } from 'react'

import { devActions, gwActions } from '@/app/actions'
import { changeFeatures, NO_ANSWER } from '@/app/gateway/requests'
import { sevKey, store, useAppSelector, useService } from '@/app/store'
import { type HouseModeRow } from '@/app/store/types'
import { lan_str } from '@/i18n'
import { Row, RowIcon, RowText, UI, type ModalControl } from '@/ui'

import { pictureOf } from '../control/pictureOf'
import { tellTimeout } from '../control/useDeviceCommand'

import { DropDown } from './dropDown'
import { plannedFor, withSetUp } from './purposes'
import { type PurposeControl } from './switchPurposeModal'

const NAME_TAKEN = -10044

/** Gives the service the name and icon of a planned one; true once the device has answered. */
async function setUp(devId: string, ep: number, planned: HouseModeRow): Promise<boolean> {
  const feature = { endpoint: ep, featureId: '8' }
  const answers = await changeFeatures(
    devId,
    { ...feature, attrId: '1', attrValue: planned.svcName },
    { ...feature, attrId: '7', attrValue: planned.svcIcon },
  )
  // The answers are read in the order of the changes above, so the name has to stay the first of
  // the two.
  const [name] = answers
  // Each change counts on its own: if the name gets NAME_TAKEN and the icon 0, only the icon goes
  // to the store.
  const accepted = answers.filter(({ status }) => status === 0)
  if (accepted.length) {
    store.dispatch(devActions.request_updatesvcroom({ devId, info: accepted }))
  }
  if (name.status === 0) {
    const { configSvcSet, houseModeMapList } = store.getState().gwStore
    const key = sevKey(devId, ep)
    // The Set keeps the key from being listed twice when a service is set up again.
    store.dispatch(gwActions.update_config_svc_set([...new Set([...configSvcSet, key])]))
    // withSetUp sets setState to '1' on the chosen row, and plannedFor keeps only '0', so the row
    // leaves the list.
    store.dispatch(gwActions.update_gw_houseMode_state(withSetUp(houseModeMapList, planned)))
  } else if (name.status === NAME_TAKEN) {
    UI.Toast(lan_str('device_name_presence'), 3000, false, 'center')
  } else {
    tellTimeout()
  }
  // NAME_TAKEN counts as an answer and closes the box; NO_ANSWER keeps it open for another press.
  return name.status !== NO_ANSWER
}

interface CustomPurposeModalProps {
  ref: Ref<PurposeControl>
  offSetY: number
  subDeviceId: string
  epNum: number
  /** The user wants a name and icon of his own. */
  customSvc(row: { roomId: 'custom' }): void
  onClosed(): void
}

/** Asks which service of the house's design this one is. */
export function CustomPurposeModal({ ref, ...props }: CustomPurposeModalProps) {
  const { offSetY, subDeviceId, epNum, customSvc, onClosed } = props
  const box = useRef<ModalControl>(null)
  useImperativeHandle(ref, () => ({ pickOpen: () => box.current?.open() }))
  // May be undefined; the box then has no rows, just as for a service without a zone.
  const record = useService(subDeviceId, epNum)
  const planned = useAppSelector(({ gwStore }) => gwStore.houseModeMapList)
  const rooms = useAppSelector(({ devStore }) => devStore.roomlist)
  const close = () => box.current?.close()

  return (
    <DropDown
      ref={box}
      offSetY={offSetY}
      onClosed={onClosed}
      header={
        <Row onPress={close}>
          <RowIcon source={pictureOf(record?.svcIcon)} />
          <RowText>{record?.svcName}</RowText>
        </Row>
      }
    >
      {!!record?.zone && (
        <>
          {plannedFor(record, planned, rooms).map((row) => (
            <Row
              key={`${row.houseFeatureId}_${row.endpoint}_${row.svcName}`}
              onPress={() =>
                void setUp(subDeviceId, epNum, row).then((isAnswered) => isAnswered && close())
              }
            >
              <RowIcon source={pictureOf(row.svcIcon)} />
              <RowText>{row.svcName}</RowText>
            </Row>
          ))}
          <Row
            onPress={() => {
              close()
              customSvc({ roomId: 'custom' })
            }}
          >
            <RowText>{lan_str('smart_customize')}</RowText>
          </Row>
        </>
      )}
    </DropDown>
  )
}
