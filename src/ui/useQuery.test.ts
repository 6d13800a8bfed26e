import { act, renderHook } from '@testing-library/react-native'

import { network } from '@/platform/network'

import { useQuery } from './useQuery'
import { useBusy } from './useBusy'

test('an answer counts for its own question, whenever it comes', async () => {
  const answers: Record<string, (answer?: string) => void> = {}
  const ask = (question: string) =>
    new Promise<string | undefined>((resolve) => (answers[question] = resolve))
  const { result, rerender } = renderHook(
    ({ question }: { question?: string }) => useQuery(question, ask),
    { initialProps: { question: 'a' } as { question?: string } },
  )
  rerender({ question: 'b' })
  await act(async () => answers.a!('late'))
  expect(result.current.data).toBeUndefined()
  await act(async () => answers.b!('right'))
  expect(result.current.data).toBe('right')

  act(() => result.current.refetch())
  expect(result.current.data).toBe('right')
  await act(async () => answers.b!())
  expect(result.current).toMatchObject({ data: 'right', hasFailed: true })
  rerender({})
  expect(result.current).toMatchObject({ data: undefined, hasFailed: false })
})

test('a question that nobody answers has failed, until the answer comes after all', async () => {
  jest.useFakeTimers()
  let answer = (_: string) => {}
  const ask = () => new Promise<string>((resolve) => (answer = resolve))
  const { result } = renderHook(() => useQuery('a', ask))
  await act(() => jest.advanceTimersByTimeAsync(30_000))
  expect(result.current.hasFailed).toBe(true)
  await act(async () => answer('late'))
  expect(result.current).toMatchObject({ data: 'late', hasFailed: false })
  jest.useRealTimers()
})

test.each(['before', 'after'])(
  'what was asked without a network, and fails %s there is one again, is asked once more',
  async (when) => {
    let [report, fail] = [(_: { type: string }) => {}, (_?: string) => {}]
    jest.spyOn(network, 'state').mockResolvedValue({ type: 'none' })
    jest.spyOn(network, 'onChange').mockImplementation((listener) => {
      report = listener
      return () => {}
    })
    const ask = jest.fn().mockResolvedValue('here')
    ask.mockReturnValueOnce(new Promise((resolve) => (fail = resolve)))
    const { result } = renderHook(() => useQuery('a', ask))
    await act(async () => when === 'before' && fail())
    expect(result.current.hasFailed).toBe(when === 'before')
    await act(async () => report({ type: 'wifi' }))
    await act(async () => fail())
    expect(result.current).toMatchObject({ data: 'here', hasFailed: false })
    expect(ask).toHaveBeenCalledTimes(2)
  },
)

test('a double tap begins work once', async () => {
  const { result } = renderHook(() => useBusy())
  let finish = () => {}
  const work = jest.fn(() => new Promise<void>((resolve) => (finish = resolve)))
  await act(async () => {
    void result.current[1](work)
    void result.current[1](work)
  })
  expect([result.current[0], work.mock.calls.length]).toEqual([true, 1])
  await act(async () => finish())
  expect(result.current[0]).toBe(false)
})
