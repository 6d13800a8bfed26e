import { type Screen } from '@/app/navigation'

export const routes: Screen[] = []
