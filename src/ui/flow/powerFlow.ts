/**
 * Which arrows a power-flow diagram shows: one flag an arrow, in the diagram's own order.
 * Powers are in W. Feed-in is positive when the site exports, inverter power when the inverter delivers,
 * battery power when the battery charges, charger power when the charger draws.
 * Arrows are named from where the power comes to where it goes; "feed" is the grid connection point.
 */

type Site = [feedIn: number, inverter: number, pv: number, battery: number, load: number, hasMeter: boolean]

const fromSources = (inverter: number, pv: number, battery: number): boolean[] => [
  pv > 0, // pvtoinv
  battery < 0, // battoinv
  battery > 0 && inverter !== 0, // invtobat
]

const betweenGridAndLoads = (feedIn: number, load: number): boolean[] => [
  load > 0 && feedIn < 0, // feedtoload
  load < 0 && feedIn > 0, // loadtofeed
]

/** Without a meter the grid line follows the inverter alone. */
const siteInverter = (feedIn: number, inverter: number, load: number, hasMeter: boolean): boolean[] => [
  inverter > 0 && (!hasMeter || feedIn > 0), // invtofeed
  inverter < 0 && (!hasMeter || feedIn < 0), // feedtoinv
  load > 0 && inverter !== 0, // invtoload
  load < 0 && inverter !== 0, // loadtoinv
]

/** A site without an EV charger, as the cloud reports it. */
export const siteFlowChar = (...[feedIn, inverter, pv, battery, load, hasMeter]: Site): boolean[] => [
  ...fromSources(inverter, pv, battery),
  ...siteInverter(feedIn, inverter, load, hasMeter),
  ...betweenGridAndLoads(feedIn, load),
]

/** A site with an EV charger, as the cloud reports it. */
export const siteEVchar = (
  ...[feedIn, inverter, pv, battery, load, hasMeter, charger]: [...Site, charger: number]
): boolean[] => [
  ...fromSources(inverter, pv, battery),
  ...siteInverter(feedIn, inverter, load, hasMeter),
  inverter > 0 && charger > 0, // invtocharge
  inverter < 0 && charger < 0, // chargetoinv
  ...betweenGridAndLoads(feedIn, load),
  charger < 0 && load !== 0, // chargetoload
  charger > 0 && load !== 0, // loadtocharge
]

/** One inverter, as it reports itself through the dongle or over Bluetooth. */
export const MyFlowChar = (...[feedIn, inverter, pv, battery, load, hasMeter]: Site): boolean[] => [
  ...fromSources(inverter, pv, battery),
  inverter > 0 && (hasMeter ? feedIn > 0 : feedIn !== 0), // invtofeed
  inverter < 0 && (hasMeter ? feedIn < 0 : feedIn !== 0), // feedtoinv
  inverter > 0 && (hasMeter ? load > 0 : load !== 0), // invtoload
  inverter < 0 && load < 0, // loadtoinv
  ...betweenGridAndLoads(feedIn, load),
]

/** An EV charger's site, as the cloud reports it: four lines meet in the node of the load power. */
export const EVchar = (
  inverter: number,
  feedIn: number,
  load: number,
  otherLoads: number,
  charger: number,
): boolean[] => [
  load > 0 && inverter !== 0, // from the inverter
  load < 0 && inverter !== 0, // to the inverter
  feedIn < 0 && load !== 0, // from the grid
  feedIn > 0 && load !== 0, // to the grid
  otherLoads > 0 && load !== 0, // to the other loads
  otherLoads < 0 && load !== 0, // from the other loads
  charger > 0 && load !== 0, // to the charger
  charger < 0 && load !== 0, // from the charger
]

/** An EV charger with its own meter, as it reports itself through the dongle. */
export const bdEVchar = (feedIn: number, charger: number): boolean[] => [
  feedIn < 0, // feedtoload
  feedIn > 0, // loadtofeed
  charger > 0, // loadtocharge
  charger < 0, // chargetoload
  feedIn < 0 && charger !== 0, // feedtocharge
  feedIn > 0 && charger !== 0, // chargetofeed
]
