/*
 * Runs `useMessages` against an in-memory cloud whose replies take a random time, and deletes
 * three rows so quickly that the deletions can overlap. Pages shift while they are being read,
 * which is what could make the search skip messages.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native'
import { type ReactNode } from 'react'
import { Provider } from 'react-redux'

import { HttpClient, type CloudParams } from '@/app/cloud'
import { store } from '@/app/store'
import { awaitSleep } from '@/app/utils/async'

import { useMessages } from './useMessages'

const wrapper = ({ children }: { children: ReactNode }) => (
  <Provider store={store}>{children}</Provider>
)

const DEVICES = ['lamp', 'door', 'leak', 'smoke']

test('rows that are deleted in quick succession are deleted with all their older messages', async () => {
  // Newest first, with the devices taking turns, so each of the 4 devices has 480 / 4 = 120
  // messages.
  let stored = Array.from({ length: 480 }, (_, index) => ({
    messageId: String(index),
    messageType: 1,
    messageCode: '010032',
    deviceId: DEVICES[index % DEVICES.length]!,
    epNum: 1,
    time: 1000 - index,
  }))
  jest.spyOn(HttpClient, 'get').mockImplementation(async (_, params) => {
    await awaitSleep(Math.random() * 10)
    const { pageNum, pageSize } = params as { pageNum: number; pageSize: number }
    // Sliced after the delay, so pages requested together may reflect different states of
    // `stored`.
    const messages = stored.slice((pageNum - 1) * pageSize, pageNum * pageSize)
    return { resultCode: 0, data: { messages } as never }
  })
  jest.spyOn(HttpClient, 'delete').mockImplementation(async (_, params) => {
    const ids = String((params as CloudParams).messageId).split(',')
    await awaitSleep(Math.random() * 10)
    stored = stored.filter(({ messageId }) => !ids.includes(messageId))
    return { resultCode: 0 }
  })

  const { result } = renderHook(
    () => useMessages({ dataType: 0, alarmFlag: '0', startTime: '', endTime: '' }),
    { wrapper },
  )
  await waitFor(() => expect(result.current.pages.phase).toBe('ready'))
  // The first three messages belong to lamp, door and leak. Only their own ids are passed below,
  // so the older ones must be found by the search.
  const newest = result.current.pages.items.slice(0, 3)
  await act(async () => {
    const deletions = []
    for (const message of newest) {
      deletions.push(result.current.removeAllOf(message, [message.messageId]))
      await awaitSleep(15)
    }
    await Promise.all(deletions)
  })
  expect(stored.map(({ deviceId }) => deviceId)).toEqual(Array(120).fill('smoke'))
})
