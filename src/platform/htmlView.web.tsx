/** Links open in a new tab. The styles of the app, which hide scrollbars, don't apply in a frame. */
const head =
  '<head><base target="_blank"><style>html { scrollbar-width: none } ::-webkit-scrollbar { display: none }</style>'

/** Shows HTML that is given as text, with scripts disabled. */
export const HtmlView = ({ html }: { html: string }) => (
  <iframe
    title="document"
    srcDoc={html.replace('<head>', head)}
    sandbox="allow-popups allow-popups-to-escape-sandbox"
    style={{ flex: 1, border: 0 }}
  />
)
