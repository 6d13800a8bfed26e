import { File, Paths } from 'expo-file-system'

const MAX_SIZE = 3_145_728

type Level = 'debug' | 'info' | 'warn' | 'error'

let waiting = ''
let timer: ReturnType<typeof setTimeout> | undefined

/** The current log file, and the previous one. */
export const logFiles = () => [
  new File(Paths.document, 'app.log'),
  new File(Paths.document, 'app.1.log'),
]

function flush() {
  timer = undefined
  const [current, previous] = logFiles()
  if (!current || !previous) return
  try {
    if (current.exists && current.size + waiting.length > MAX_SIZE) {
      if (previous.exists) previous.delete()
      current.copySync(previous)
      current.delete()
    }
    current.write(waiting, { append: true })
  } catch {
    // The write failed, for example on a full disk: drops the lines, as logging must not stop the
    // app.
  }
  waiting = ''
}

const write = (level: Level) => (text: string) => {
  waiting += `${new Date().toISOString()} ${level} ${text}\n`
  timer ??= setTimeout(flush, 1000)
}

/** Log for support. Never log a password, a token or an encryption key. */
export const log = {
  debug: write('debug'),
  info: write('info'),
  warn: write('warn'),
  error: write('error'),
}
