import { useState } from 'react'

import { currentGatewayId } from '../gateway/requests'

/** Tells whether the house is still in use in which a page was opened: what is edited there fits no other. */
export function useSameHouse() {
  const [gateway] = useState(currentGatewayId)
  return () => gateway === currentGatewayId()
}
