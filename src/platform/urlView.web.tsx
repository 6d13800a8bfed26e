/** Shows a page of the web. Its scripts run, but reach nothing of the app. */
export const UrlView = ({ url }: { url: string }) => (
  <iframe
    title="page"
    src={url}
    referrerPolicy="no-referrer"
    sandbox="allow-scripts allow-forms allow-popups"
    style={{ flex: 1, border: 0 }}
  />
)
