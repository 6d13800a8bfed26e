export { md5Hex } from './cipher'
export { parserErrorCode } from './errorCodes'
export { HttpClient, type CloudParams, type CloudReply } from './httpClient'
export {
  tryRequest,
  dataOrUndefined,
  withRefusalToast,
  showCloudError,
  showNoAnswer,
  withErrorToast,
} from './requestToasts'
