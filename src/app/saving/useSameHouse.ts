import { useState } from 'react'

import { currentGatewayId } from '../gateway/requests'

/**
 * Returns a function that checks whether the house in which the page was opened is still the
 * current one: its edits must not be saved in another.
 */
export function useSameHouse() {
  const [gateway] = useState(currentGatewayId)
  return () => gateway === currentGatewayId()
}
