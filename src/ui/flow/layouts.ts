export type FlowNode = 'pv' | 'battery' | 'inverter' | 'grid' | 'load' | 'charger' | 'otherLoads'

/** What a power-flow diagram joins, and where it stands in a drawing 360 units wide. */
export interface FlowLayout {
  height: number
  /** The node in which the lines meet: drawn larger, with its figure inside and no label. */
  hub: FlowNode
  places: { readonly [Node in FlowNode]?: readonly [x: number, y: number] }
  /** From where the power comes and where it goes, in the order of the flags that light them. */
  arrows: readonly (readonly [from: FlowNode, to: FlowNode])[]
}

const [left, middle, right] = [62, 180, 298]

const bothWays = (one: FlowNode, other: FlowNode): FlowLayout['arrows'] => [
  [one, other],
  [other, one],
]

/** A site or one inverter. */
export const inverterLayout: FlowLayout = {
  height: 298,
  hub: 'inverter',
  places: {
    pv: [left, 40],
    battery: [right, 40],
    inverter: [middle, 128],
    grid: [left, 222],
    load: [right, 222],
  },
  arrows: [
    ['pv', 'inverter'],
    ...bothWays('battery', 'inverter'),
    ...bothWays('inverter', 'grid'),
    ...bothWays('inverter', 'load'),
    ...bothWays('grid', 'load'),
  ],
}

/** A site with an EV charger. */
export const chargingSiteLayout: FlowLayout = {
  height: 376,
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
    ['pv', 'inverter'],
    ...bothWays('battery', 'inverter'),
    ...bothWays('inverter', 'grid'),
    ...bothWays('inverter', 'load'),
    ...bothWays('inverter', 'charger'),
    ...bothWays('grid', 'load'),
    ...bothWays('charger', 'load'),
  ],
}

/** An EV charger among what else the home uses, as the cloud reports it. */
export const chargerLayout: FlowLayout = {
  height: 298,
  hub: 'load',
  places: {
    inverter: [left, 40],
    grid: [right, 40],
    load: [middle, 128],
    otherLoads: [left, 222],
    charger: [right, 222],
  },
  arrows: [
    ...bothWays('inverter', 'load'),
    ...bothWays('grid', 'load'),
    ...bothWays('load', 'otherLoads'),
    ...bothWays('load', 'charger'),
  ],
}

/** An EV charger as it reports itself through the dongle. */
export const localChargerLayout: FlowLayout = {
  height: 310,
  hub: 'load',
  places: { grid: [right, 40], load: [96, 104], charger: [96, 232] },
  arrows: [...bothWays('grid', 'load'), ...bothWays('load', 'charger'), ...bothWays('grid', 'charger')],
}
