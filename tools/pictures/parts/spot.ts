import { blur, down } from '../paint'
import { circle, ellipse, rect } from '../shapes'

/** Background of small illustrations: a pale green cloud with a few sparks. */
export const backdrop = (width: number, height: number, from = '#DDF6EA', to = '#F4FCF8') => {
  const x = width / 2
  const y = height / 2
  return (
    ellipse(x, y, width * 0.4, height * 0.43, down(from, to)) +
    ellipse(x - width * 0.24, y + height * 0.1, width * 0.2, height * 0.27, down(from, to)) +
    ellipse(x + width * 0.26, y - height * 0.02, width * 0.19, height * 0.29, down(from, to)) +
    circle(width * 0.1, height * 0.24, width * 0.016, '#FFD98B') +
    circle(width * 0.92, height * 0.16, width * 0.013, '#8FDDB9') +
    circle(width * 0.94, height * 0.8, width * 0.018, '#BFE3F7')
  )
}

/** A white card with a soft shadow. */
export const paper = (x: number, y: number, width: number, height: number, radius = 10) =>
  rect(x, y + 4, width, height, '#1B5A45', radius, `opacity="0.16" ${blur(4)}`) +
  rect(x, y, width, height, '#FFFFFF', radius)
