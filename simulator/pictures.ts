import { translate, type TextKey } from './cloud/texts'
import index from './pictures/index.json'

interface Choice {
  icon: string
  tileIcon: string
  detailIcon: string
  word: string
}

/** Index of the pictures. Their paths are relative to /pictures/. */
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
  /** "LMV7031" is another brand's name for the panel "gwq48". */
  ofDevice: (devType: string) => devices[devType === 'LMV7031' ? 'gwq48' : devType] ?? '',
  /** Icons that users can choose for a service, with their names in the user's language. */
  choices: (svcId: string, language: string) =>
    (choices[svcId] ?? []).map(({ word: key, ...keys }) => ({
      ...keys,
      name: translate(key as TextKey, language),
    })),
  backgrounds,
  /** Picture in the alarm messages of door cameras. */
  alarm: { picUrl: '/pictures/alarm/porch-3.png' },
  alarmClip: { videoUrl: '/pictures/alarm/porch.mp4' },
}
