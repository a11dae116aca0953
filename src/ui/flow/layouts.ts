export type FlowNode = 'pv' | 'battery' | 'inverter' | 'grid' | 'load' | 'charger' | 'otherLoads'

/**
 * Powers in W. The grid's is positive when the site exports, the inverter's when it delivers, the battery's when it
 * charges, the charger's when it draws.
 */
export type FlowPowers = { readonly [Node in FlowNode]?: number } & {
  /** Without one, the grid line follows the inverter alone. */
  hasMeter?: boolean
}

/** From where the power comes and where it goes, and when the arrow is lit. */
export type Arrow = readonly [from: FlowNode, to: FlowNode, isLit: (powers: Required<FlowPowers>) => boolean]

/** What a power-flow diagram joins, and where it stands in a drawing 360 units wide. */
export interface FlowLayout {
  /** The node in which the lines meet: drawn larger, with its figure inside and no label. */
  hub: FlowNode
  places: { readonly [Node in FlowNode]?: readonly [x: number, y: number] }
  arrows: readonly Arrow[]
}

const none: Required<FlowPowers> = {
  pv: 0,
  battery: 0,
  inverter: 0,
  grid: 0,
  load: 0,
  charger: 0,
  otherLoads: 0,
  hasMeter: false,
}

/** What is unknown lights no arrow. */
export function litArrows({ arrows }: FlowLayout, powers: FlowPowers): readonly Arrow[] {
  const known = Object.fromEntries(Object.entries(powers).filter(([, power]) => power))
  return arrows.filter(([, , isLit]) => isLit({ ...none, ...known }))
}

const [left, middle, right] = [62, 180, 298]

const fromSources: readonly Arrow[] = [
  ['pv', 'inverter', ({ pv }) => pv > 0],
  ['battery', 'inverter', ({ battery }) => battery < 0],
  ['inverter', 'battery', ({ battery, inverter }) => battery > 0 && inverter !== 0],
]
const betweenGridAndLoads: readonly Arrow[] = [
  ['grid', 'load', ({ load, grid }) => load > 0 && grid < 0],
  ['load', 'grid', ({ load, grid }) => load < 0 && grid > 0],
]
const fromSiteInverters: readonly Arrow[] = [
  ['inverter', 'grid', ({ inverter, grid, hasMeter }) => inverter > 0 && (!hasMeter || grid > 0)],
  ['grid', 'inverter', ({ inverter, grid, hasMeter }) => inverter < 0 && (!hasMeter || grid < 0)],
  ['inverter', 'load', ({ inverter, load }) => load > 0 && inverter !== 0],
  ['load', 'inverter', ({ inverter, load }) => load < 0 && inverter !== 0],
]

/** A site without an EV charger, as the cloud reports it. */
export const siteLayout: FlowLayout = {
  hub: 'inverter',
  places: {
    pv: [left, 40],
    battery: [right, 40],
    inverter: [middle, 128],
    grid: [left, 222],
    load: [right, 222],
  },
  arrows: [...fromSources, ...fromSiteInverters, ...betweenGridAndLoads],
}

/** One inverter, as it reports itself through the dongle or over Bluetooth. */
export const inverterLayout: FlowLayout = {
  ...siteLayout,
  arrows: [
    ...fromSources,
    ['inverter', 'grid', ({ inverter, grid, hasMeter }) => inverter > 0 && (hasMeter ? grid > 0 : grid !== 0)],
    ['grid', 'inverter', ({ inverter, grid, hasMeter }) => inverter < 0 && (hasMeter ? grid < 0 : grid !== 0)],
    ['inverter', 'load', ({ inverter, load, hasMeter }) => inverter > 0 && (hasMeter ? load > 0 : load !== 0)],
    ['load', 'inverter', ({ inverter, load }) => inverter < 0 && load < 0],
    ...betweenGridAndLoads,
  ],
}

/** A site with an EV charger, as the cloud reports it. */
export const chargingSiteLayout: FlowLayout = {
  hub: 'inverter',
  places: {
    pv: [left, 40],
    battery: [right, 40],
    inverter: [middle, 128],
    grid: [left, 216],
    charger: [right, 216],
    load: [middle, 300],
  },
  arrows: [
    ...fromSources,
    ...fromSiteInverters,
    ['inverter', 'charger', ({ inverter, charger }) => inverter > 0 && charger > 0],
    ['charger', 'inverter', ({ inverter, charger }) => inverter < 0 && charger < 0],
    ...betweenGridAndLoads,
    ['charger', 'load', ({ charger, load }) => charger < 0 && load !== 0],
    ['load', 'charger', ({ charger, load }) => charger > 0 && load !== 0],
  ],
}

/** An EV charger among what else the home uses, as the cloud reports it. */
export const chargerLayout: FlowLayout = {
  hub: 'load',
  places: {
    inverter: [left, 40],
    grid: [right, 40],
    load: [middle, 128],
    otherLoads: [left, 222],
    charger: [right, 222],
  },
  arrows: [
    ['inverter', 'load', ({ load, inverter }) => load > 0 && inverter !== 0],
    ['load', 'inverter', ({ load, inverter }) => load < 0 && inverter !== 0],
    ['grid', 'load', ({ load, grid }) => grid < 0 && load !== 0],
    ['load', 'grid', ({ load, grid }) => grid > 0 && load !== 0],
    ['load', 'otherLoads', ({ load, otherLoads }) => otherLoads > 0 && load !== 0],
    ['otherLoads', 'load', ({ load, otherLoads }) => otherLoads < 0 && load !== 0],
    ['load', 'charger', ({ load, charger }) => charger > 0 && load !== 0],
    ['charger', 'load', ({ load, charger }) => charger < 0 && load !== 0],
  ],
}

/** An EV charger with its own meter, as it reports itself through the dongle. */
export const localChargerLayout: FlowLayout = {
  hub: 'load',
  places: { grid: [right, 40], load: [96, 104], charger: [96, 232] },
  arrows: [
    ['grid', 'load', ({ grid }) => grid < 0],
    ['load', 'grid', ({ grid }) => grid > 0],
    ['load', 'charger', ({ charger }) => charger > 0],
    ['charger', 'load', ({ charger }) => charger < 0],
    ['grid', 'charger', ({ grid, charger }) => grid < 0 && charger !== 0],
    ['charger', 'grid', ({ grid, charger }) => grid > 0 && charger !== 0],
  ],
}
