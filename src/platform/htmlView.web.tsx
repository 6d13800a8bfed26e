/** Shows HTML that is given as text, with scripts disabled. Links open in a new tab. */
export const HtmlView = ({ html }: { html: string }) => (
  <iframe
    title="document"
    srcDoc={html.replace('<head>', '<head><base target="_blank">')}
    sandbox="allow-popups allow-popups-to-escape-sandbox"
    style={{ flex: 1, border: 0 }}
  />
)
