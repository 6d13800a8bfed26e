export { CodePage } from './codePage'
