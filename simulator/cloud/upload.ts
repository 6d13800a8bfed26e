/** The file of a multipart form; undefined if there is none. */
export function filePart(body: Buffer): { mime: string; bytes: Buffer } | undefined {
  const headerEnd = body.indexOf('\r\n\r\n')
  const boundary = body.subarray(0, body.indexOf('\r\n'))
  const end = body.indexOf(Buffer.concat([Buffer.from('\r\n'), boundary]), headerEnd)
  if (headerEnd < 0 || end < 0) return undefined
  const mime = /content-type: *([\w/.+-]+)/i.exec(body.subarray(0, headerEnd).toString())?.[1]
  return mime ? { mime, bytes: body.subarray(headerEnd + 4, end) } : undefined
}
