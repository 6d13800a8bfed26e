/** Shows a web page in a sandbox: its scripts run, but have no access to the app. */
export const UrlView = ({ url }: { url: string }) => (
  <iframe
    title="page"
    src={url}
    referrerPolicy="no-referrer"
    sandbox="allow-scripts allow-forms allow-popups"
    style={{ flex: 1, border: 0 }}
  />
)
