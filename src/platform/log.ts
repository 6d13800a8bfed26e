import { File, Paths } from 'expo-file-system'

const MAX_SIZE = 3_145_728

type Level = 'debug' | 'info' | 'warn' | 'error'

let waiting = ''
let timer: ReturnType<typeof setTimeout> | undefined

/** The file that is written, and the one before it. */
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
    // A full disk must not stop the app; the lines are lost.
  }
  waiting = ''
}

const write = (level: Level) => (text: string) => {
  waiting += `${new Date().toISOString()} ${level} ${text}\n`
  timer ??= setTimeout(flush, 1000)
}

/** Diagnostic lines for support. No line may hold a password, token or key. */
export const log = {
  debug: write('debug'),
  info: write('info'),
  warn: write('warn'),
  error: write('error'),
}
