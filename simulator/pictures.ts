import { translate, type TextKey } from './cloud/texts'
import index from './pictures/index.json'

interface Choice {
  icon: string
  tileIcon: string
  detailIcon: string
  word: string
}

/** Keys of the pictures under /pictures/. */
const {
  services,
  devices,
  choices,
  backgrounds,
}: {
  services: Record<string, string>
  devices: Record<string, string>
  choices: Record<string, Choice[]>
  backgrounds: string[]
} = index

export const pictures = {
  ofService: (svcId: string) => services[svcId] ?? '',
  /** The panel "LMV7031" is a "gwq48" of another trader. */
  ofDevice: (devType: string) => devices[devType === 'LMV7031' ? 'gwq48' : devType] ?? '',
  /** What people may choose from for a service, named in their language. */
  choices: (svcId: string, language: string) =>
    (choices[svcId] ?? []).map(({ word: key, ...keys }) => ({
      ...keys,
      name: translate(key as TextKey, language),
    })),
  backgrounds,
  /** What a camera at the door keeps of an alarm. */
  alarm: { picUrl: '/pictures/alarm/porch-3.png' },
  alarmClip: { videoUrl: '/pictures/alarm/porch.mp4' },
}
