/*
 * Fills the store of passwords beyond its limit and then switches users, checking what can still
 * be read after each step.
 */
import { userActions } from '@/app/actions'
import { store } from '@/app/store'
import { forgetUserSecrets } from '@/app/userSecret'

import { savedNetworks } from './savedNetworks'

const signIn = (uid: string) =>
  store.dispatch(userActions.loginSuccess({ user: uid, uid, token: 'T', secretKey: 'K' }))
/**
 * The results keep the order of the names, so the expected lists go by position.
 */
const kept = () => Promise.all(['Café', '12', 'net 3', 'net 11'].map(savedNetworks.passwordOf))

test('the last ten passwords are saved, only for the user who entered them and until the sign-out', async () => {
  signIn('anna')
  await savedNetworks.keep('Café', 'first')
  await savedNetworks.keep('12', 'old')
  // Adds nine networks to the two above, eleven in all, so "Café" as the oldest is dropped.
  for (let place = 3; place < 12; place++) await savedNetworks.keep(`net ${place}`, `${place}`)
  await savedNetworks.keep('12', 'new')
  expect(await kept()).toEqual([undefined, 'new', '3', '11'])

  signIn('ben')
  expect(await kept()).toEqual([undefined, undefined, undefined, undefined])
  // Switching users must only hide the passwords, not delete them.
  signIn('anna')
  expect(await savedNetworks.passwordOf('12')).toBe('new')
  await forgetUserSecrets()
  expect(await savedNetworks.passwordOf('12')).toBeUndefined()
})
