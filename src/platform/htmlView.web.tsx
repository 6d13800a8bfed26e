/** Shows an HTML document given as text; scripts don't run in it, and links open a page of their own. */
export const HtmlView = ({ html }: { html: string }) => (
  <iframe
    title="document"
    srcDoc={html.replace('<head>', '<head><base target="_blank">')}
    sandbox="allow-popups allow-popups-to-escape-sandbox"
    style={{ flex: 1, border: 0 }}
  />
)
