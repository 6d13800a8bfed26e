export { md5Hex } from './cipher'
export { parserErrorCode } from './errorCodes'
export { HttpClient, type CloudParams, type CloudReply } from './httpClient'
export { answered, dataOf, given, showCloudError, showNoAnswer, told } from './told'
