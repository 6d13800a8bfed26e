/**
 * Turns a legal text, written as plain data, into a complete HTML page. The helpers wrap strings
 * and styled runs into paragraphs, and the page function renders them in array order, so callers
 * write text and no markup. A plain string is an unstyled run; the object form adds emphasis, a
 * link or an anchor name.
 */
export type Run =
  string | { text: string; bold?: boolean; underline?: boolean; href?: string; name?: string }

export interface Paragraph {
  runs: Run[]
  /** Indent of the first line, in em. */
  depth?: 1 | 2 | 3
  right?: boolean
}

export const line = (...runs: Run[]): Paragraph => ({ runs })
export const clause = (...runs: Run[]): Paragraph => ({ runs, depth: 1 })
export const subclause = (...runs: Run[]): Paragraph => ({ runs, depth: 2 })
export const item = (...runs: Run[]): Paragraph => ({ runs, depth: 3 })
export const closing = (...runs: Run[]): Paragraph => ({ runs, right: true })

export const bold = (text: string): Run => ({ text, bold: true })
export const marked = (text: string, href?: string): Run => ({
  text,
  bold: true,
  underline: true,
  href,
})

const STYLE = `
body { margin: 0; padding: 20px 18px 32px; color: #333; background: #fff;
  font: 16px/1.6 -apple-system, Roboto, "PingFang SC", "Noto Sans SC", sans-serif;
  -webkit-text-size-adjust: 100%; }
p { margin: 0 0 12px; text-align: justify; overflow-wrap: anywhere; hyphens: auto; }
a[href] { color: #1a7f5a; }
.title { margin-bottom: 20px; text-align: center; font-size: 20px; font-weight: bold; }
.depth1 { text-indent: 1em; }
.depth2 { text-indent: 2em; }
.depth3 { text-indent: 3em; }
.right { text-align: right; }
`

/**
 * The ampersand has to be replaced first. Otherwise the ampersands that the later steps insert
 * would be escaped again, and the reader would see the entity instead of the character. Double
 * quotes matter because the result also goes into attribute values.
 */
const escape = (text: string) =>
  text.replace(/&/g, '&amp;').replace(/</g, '&lt;').replace(/>/g, '&gt;').replace(/"/g, '&quot;')

function runHtml(run: Run): string {
  if (typeof run === 'string') return escape(run)
  let html = escape(run.text)
  if (run.underline) html = `<u>${html}</u>`
  if (run.bold) html = `<b>${html}</b>`
  if (run.href) html = `<a href="${escape(run.href)}">${html}</a>`
  if (run.name) html = `<a name="${escape(run.name)}">${html}</a>`
  return html
}

function paragraphHtml({ runs, depth, right }: Paragraph): string {
  // Right alignment wins over an indent. With neither, the paragraph gets no class and starts at
  // the margin; a depth of 2 gives class depth2, an indent of 2em.
  const style = right ? ' class="right"' : depth ? ` class="depth${depth}"` : ''
  return `<p${style}>${runs.map(runHtml).join('')}</p>`
}

/** Complete HTML document without external resources, so that it also works offline. */
export function page(lang: 'en' | 'zh-CN', title: string, paragraphs: Paragraph[]): string {
  return `<!DOCTYPE html>
<html lang="${lang}">
<head>
<meta http-equiv="Content-Type" content="text/html; charset=utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escape(title)}</title>
<style>${STYLE}</style>
</head>
<body>
<div>
<p class="title">${escape(title)}</p>
${paragraphs.map(paragraphHtml).join('\n')}
</div>
</body>
</html>`
}
