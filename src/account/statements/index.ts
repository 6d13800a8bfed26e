export { Privacy_Statement_cn } from './privacyCn'
export { Privacy_Statement_en } from './privacyEn'
export { User_Service_Statement_cn } from './serviceCn'
export { User_Service_Statement_en } from './serviceEn'
