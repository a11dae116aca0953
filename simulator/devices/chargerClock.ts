import { chargerTimeZones } from '../../src/device/chargerTimeZones.ts'

// A charger's word 21 is its time zone. The cloud service names it by its place in a list; the dongle, which has a
// register of its own for it, by the whole hours from UTC.

const zoneWord = 21

function hoursOf(zone = '') {
  const [, hours = 0, minutes = 0] = /UTC([+-]\d\d):(\d\d)/.exec(zone)?.map(Number) ?? []
  return minutes ? Number.NaN : hours
}

/** The block as the dongle gives it. */
export const atDongle = (block: readonly number[]) =>
  block.with(zoneWord, (hoursOf(chargerTimeZones[block[zoneWord]!]) || 0) & 0xffff)

/** Takes the first zone with these hours, unless the present one has them. */
export function takeHours(words: number[], value: number) {
  const hours = value > 0x7fff ? value - 0x10000 : value
  const isThere = (zone: string | undefined) => hoursOf(zone) === hours
  if (!isThere(chargerTimeZones[words[zoneWord]!])) words[zoneWord] = chargerTimeZones.findIndex(isThere)
}
