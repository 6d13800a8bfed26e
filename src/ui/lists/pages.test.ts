/*
 * Checks that the list from `usePages` stays right while entries come and go between requests,
 * requests fail or replies arrive late. Most tests open the hook on a fake cloud, alter what it
 * sends, and compare the ids after a load. The test of stale responses resolves its requests by
 * hand instead, to control their order.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native'

import { usePages } from './usePages'

interface Entry {
  id: number
}

/** Fake cloud that sends `count` entries in pages of three. */
function cloudWith(count: number) {
  const cloud = { entries: Array.from({ length: count }, (_, id) => ({ id })), isDown: false }
  const load = jest.fn(async (page: number) =>
    cloud.isDown ? undefined : cloud.entries.slice((page - 1) * 3, page * 3),
  )
  // `Object.assign` returns the same object that `load` reads, so a test that sets `entries` or
  // `isDown` changes the next response.
  return Object.assign(cloud, { load })
}

/**
 * `size` must equal the page length of `cloudWith`, as a page with fewer entries counts as the
 * last one.
 */
const options = { idOf: ({ id }: Entry) => String(id), size: 3 }

async function opened(cloud: ReturnType<typeof cloudWith>) {
  const { result } = renderHook(() => usePages(cloud.load, options))
  const settled = (phase: string) => waitFor(() => expect(result.current.phase).toBe(phase))
  const ids = () => result.current.items.map(({ id }) => id)
  // Lets the first page arrive; if its response is held back, the hook is still loading
  // afterwards.
  await act(async () => undefined)
  return { pages: result, settled, ids }
}

test('entries that are added or removed between two pages are neither doubled nor skipped', async () => {
  const cloud = cloudWith(10)
  const { pages, settled, ids } = await opened(cloud)
  // Page 2 is now 93, 0, 1 and adds nothing, so the same call goes on to page 3 (2, 3, 4), of
  // which 3 and 4 are new.
  cloud.entries.unshift({ id: 90 }, { id: 91 }, { id: 92 }, { id: 93 })
  await act(async () => pages.current.loadMore())
  expect(ids()).toEqual([0, 1, 2, 3, 4])

  // Four entries remain in the list, so loading resumes at page 2 (4, 5, 6) and appends 5 and 6.
  cloud.entries = cloud.entries.filter(({ id }) => id < 90 && id !== 1)
  act(() => pages.current.change((all) => all.filter(({ id }) => id !== 1)))
  await act(async () => pages.current.loadMore())
  await act(async () => pages.current.loadMore())
  expect(ids()).toEqual([0, 2, 3, 4, 5, 6, 7, 8, 9])
  // The ninth entry filled page 3, so only the empty page 4 shows that the list has ended.
  await act(async () => pages.current.loadMore())
  await settled('complete')
})

test('an entry that is removed during a refresh stays removed', async () => {
  const cloud = cloudWith(5)
  const { pages, settled, ids } = await opened(cloud)
  act(() => {
    // Must come first: the request takes its entries at once, still with 0, and the later change
    // makes the hook load again.
    pages.current.refresh()
    cloud.entries = cloud.entries.slice(1)
    pages.current.change((all) => all.slice(1))
  })
  await settled('ready')
  expect(ids()).toEqual([1, 2, 3])
})

test('a failed page is retried, and a failed refresh keeps the list', async () => {
  const cloud = cloudWith(4)
  const { pages, settled, ids } = await opened(cloud)
  cloud.isDown = true
  await act(async () => pages.current.refresh())
  // The phase returns to the one before the refresh, as there are entries to keep.
  await settled('ready')
  await act(async () => pages.current.loadMore())
  await settled('failed')
  cloud.isDown = false
  await act(async () => pages.current.loadMore())
  await settled('complete')
  expect(ids()).toEqual([0, 1, 2, 3])
})

test('a stale response to an earlier query is dropped', async () => {
  const responses: Record<string, (found: Entry[]) => void> = {}
  const { result, rerender } = renderHook(
    ({ query }: { query: string }) => {
      const load = () => new Promise<Entry[]>((resolve) => (responses[query] = resolve))
      return usePages(load, { ...options, query })
    },
    { initialProps: { query: 'old' } },
  )
  rerender({ query: 'new' })
  await act(async () => responses.new!([{ id: 2 }]))
  await act(async () => responses.old!([{ id: 1 }]))
  expect(result.current.items).toEqual([{ id: 2 }])
})

test('a background refresh adds new entries at the top, and restarts the list after a gap', async () => {
  const cloud = cloudWith(9)
  const { pages, ids } = await opened(cloud)
  await act(async () => pages.current.loadMore())
  cloud.entries.unshift({ id: 90 })
  await act(async () => pages.current.refreshInBackground())
  expect(ids()).toEqual([90, 0, 1, 2, 3, 4, 5])

  // Page 1 is now 90, 1, 2: entry 0 is missing within the overlap, so the older entries are
  // dropped.
  cloud.entries = cloud.entries.filter(({ id }) => id !== 0)
  await act(async () => pages.current.refreshInBackground())
  expect(ids()).toEqual([90, 1, 2])
  await act(async () => pages.current.loadMore())
  expect(ids()).toEqual([90, 1, 2, 3, 4, 5])
})

test('a background refresh that is requested while the first page loads runs after it', async () => {
  const cloud = cloudWith(2)
  let respond = () => {}
  const early = new Promise<Entry[]>((resolve) => (respond = () => resolve([])))
  cloud.load.mockReturnValueOnce(early)
  const { pages, ids } = await opened(cloud)
  act(() => pages.current.refreshInBackground())
  await act(async () => respond())
  // The first response was empty, so these entries come from the postponed refresh, the second
  // call.
  expect(ids()).toEqual([0, 1])
  expect(cloud.load).toHaveBeenCalledTimes(2)
})

test('a list whose loaded entries were all removed loads the next ones', async () => {
  const cloud = cloudWith(5)
  const { pages, settled, ids } = await opened(cloud)
  cloud.entries = cloud.entries.slice(3)
  act(() => pages.current.change(() => []))
  await settled('complete')
  expect(ids()).toEqual([3, 4])
})
