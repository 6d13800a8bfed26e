/** Shows an HTML document given as text; its scripts, had it any, would not run. */
export const WebPage = ({ html }: { html: string }) => (
  <iframe
    title="document"
    srcDoc={html}
    sandbox="allow-popups allow-popups-to-escape-sandbox"
    style={{ flex: 1, border: 0 }}
  />
)
