export { Chart, type ChartSeries } from './chart'
