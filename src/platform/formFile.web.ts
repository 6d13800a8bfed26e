export async function formFile(uri: string, name: string, type: string): Promise<Blob> {
  const content = await (await fetch(uri)).blob()
  return new File([content], name, { type })
}
