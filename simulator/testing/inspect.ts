/** A home created for one test. */
export interface TestHome {
  account: string
  password: string
  uid: string
  houseId: string
  gwId: string
  member: { account: string; password: string; uid: string }
  services: { devId: string; ep: number; svcId: string; name: string; zone: string }[]
}

/** Sends a request to the simulator's inspect interface; for unit and browser tests. */
export async function inspectAt<T>(
  url: string,
  method: string,
  path: string,
  body?: object,
): Promise<T> {
  const reply = await fetch(`${url}/inspect/${path}`, {
    method,
    headers: body && { 'Content-Type': 'application/json' },
    body: body && JSON.stringify(body),
  })
  if (!reply.ok) throw new Error(await reply.text())
  return (await reply.json()) as T
}
