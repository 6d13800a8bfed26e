import { type Route } from '@/app/navigation'

export const routes: Route[] = []
