/*
 * Builds the help pages as complete HTML documents in the current language. `guidePage` and
 * `supportedDevicesPage` choose the headings and rows and pass them as plain text to `pageOf`,
 * which does the escaping and adds the frame and the styles. The result is a string without links
 * to other resources, ready for an HTML view.
 */
import { isRTL, lan_str, textLanguage } from '@/i18n'

import { supportedDevices } from './devices'
import { helpTexts } from './guides'

/**
 * `start` instead of `left` lets the alignment follow the `dir` of the page. Korean gets
 * `keep-all` because lines would otherwise break inside words. The `.list` rules override the bold
 * first column, which holds names in a guide but numbers in the list.
 */
const STYLE = `
body { margin: 0; word-break: ${textLanguage() === 'ko' ? 'keep-all' : 'normal'}; padding: 12px; color: #333; background: #f6f6f6;
  font: 15px/1.5 -apple-system, "Segoe UI", Roboto, Helvetica, Arial, sans-serif;
  -webkit-text-size-adjust: 100%; }
table { width: 100%; border-collapse: collapse; border-radius: 12px; overflow: hidden; background: #fff; }
caption { padding: 4px 4px 14px; text-align: start; }
h1 { margin: 0; font-size: 17px; text-align: center; }
th, td { padding: 12px; border-bottom: 1px solid #ececec; text-align: start; vertical-align: top; }
th { color: #17816b; font-size: 13px; }
td:first-child { font-weight: 600; }
.list td:first-child { width: 2em; color: #666; font-weight: 400; }
.list td:last-child { color: #666; white-space: nowrap; }
`

/**
 * & must be replaced first; otherwise the & of a new `&lt;` would be escaped again, to `&amp;lt;`.
 */
const escaped = (text: string) =>
  text.replace(/&/g, '&amp;').replace(/</g, '&lt;').replace(/>/g, '&gt;')

interface Table {
  /** Text above the columns, over the full width of the table. */
  caption: string
  columns: string[]
  rows: string[][]
  /**
   * Becomes the class of the table, and decides whether the caption is a heading or running text.
   */
  kind: 'guide' | 'list'
}

function pageOf({ caption, columns, rows, kind }: Table) {
  const line = (cells: string[], tag: 'td' | 'th') =>
    `<tr>${cells.map((cell) => `<${tag}>${escaped(cell)}</${tag}>`).join('')}</tr>`
  return `<!doctype html>
<html lang="${textLanguage()}" dir="${isRTL ? 'rtl' : 'ltr'}">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>${STYLE}</style>
</head>
<body>
<table class="${kind}">
<caption>${kind === 'list' ? `<h1>${escaped(caption)}</h1>` : escaped(caption)}</caption>
${line(columns, 'th')}
${rows.map((cells) => line(cells, 'td')).join('\n')}
</table>
</body>
</html>`
}

/**
 * HTML page of a guide. "monitor": how to operate a device so that the app detects it and opens its
 * settings. "find": how a device signals where it is.
 */
export function guidePage(guide: 'monitor' | 'find') {
  // The argument is the key of the texts, so 'find' reads `helpTexts[...].find`.
  const { kinds, description, device, [guide]: texts } = helpTexts[textLanguage()]
  return pageOf({
    kind: 'guide',
    caption: texts.lead,
    columns: [device, description],
    rows: (['switches', 'curtains', 'climate', 'others'] as const).map((kind) => [
      kinds[kind],
      texts[kind],
    ]),
  })
}

export function supportedDevicesPage() {
  // `version` is the column heading here, which is why the version of a device is called `since`
  // below.
  const { deviceList, number, device, version } = helpTexts[textLanguage()]
  return pageOf({
    kind: 'list',
    caption: deviceList,
    columns: [number, device, version],
    rows: supportedDevices.map(({ kind, model, version: since }, index) => [
      String(index + 1),
      `${lan_str(kind)} ${model}`.trim(),
      since,
    ]),
  })
}
