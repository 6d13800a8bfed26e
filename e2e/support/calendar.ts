import { type Page } from 'playwright-core'

/** Midnight at the start of a day, today or earlier. */
export function startOfDay(daysAgo: number): Date {
  const now = new Date()
  return new Date(now.getFullYear(), now.getMonth(), now.getDate() - daysAgo)
}

/** Selects a date in the calendar above a list. */
export async function chooseDate(page: Page, date: Date) {
  await page.getByRole('button', { name: /^(Select date|\w{3} \d\d \d{4})$/ }).click()
  const [year, month, day] = date.toLocaleDateString('sv').split('-')
  const heading = page.getByRole('heading', { name: /^\d{4}-\d\d$/ })
  const wanted = `${year}-${month}`
  for (let shown; (shown = await heading.innerText()) !== wanted;)
    await page.getByRole('button', { name: shown < wanted ? 'Next month' : 'Last month' }).click()
  const name = date.toLocaleDateString('en', { month: 'short' })
  await page.getByRole('button', { name: `${name} ${day} ${year}` }).click()
}
