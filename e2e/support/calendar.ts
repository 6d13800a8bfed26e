import { type Page } from 'playwright-core'

/** Midnight at the start of a day, today or earlier. */
export function startOfDay(daysAgo: number): Date {
  const now = new Date()
  return new Date(now.getFullYear(), now.getMonth(), now.getDate() - daysAgo)
}

/** Selects a date in the calendar above a list. */
export async function chooseDate(page: Page, date: Date) {
  await page.getByRole('button', { name: /^(Select date|\w{3} \d\d \d{4})$/ }).click()
  const [month, day] = [date.toLocaleDateString('sv').slice(0, 7), String(date.getDate())]
  const shown = page.getByRole('heading', { name: /^\d{4}-\d\d$/ })
  while ((await shown.innerText()) !== month) {
    const isLater = (await shown.innerText()) < month
    await page.getByRole('button', { name: isLater ? 'Next month' : 'Last month' }).click()
  }
  const name = date.toLocaleDateString('en', { month: 'short' })
  await page
    .getByRole('button', { name: `${name} ${day.padStart(2, '0')} ${date.getFullYear()}` })
    .click()
}
