/**
 * Builds two lists to choose from: the countries and the time zones. The countries come from
 * trying letter pairs against the names and canonical codes that Intl knows. The time zones come
 * from a fixed table, narrowed to those whose offset from GMT equals the phone's at this moment,
 * so the same phone can get another list in summer than in winter. The labels are worked out anew
 * at each call.
 */
const englishNames = new Intl.DisplayNames('en', { type: 'region', fallback: 'none' })
/**
 * Apart from CN, these are codes that Intl can name although they are no country, such as EU, UN
 * and ZZ.
 */
const notCountries = ['CN', 'EU', 'EZ', 'QO', 'UN', 'XA', 'XB', 'ZZ']

/** Every country by its two letters, without China, which the app adds by itself. */
export function nations() {
  const letters = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ']
  // Tries 26 × 26 = 676 pairs. Intl.Locale replaces an outdated region by its present one, so UK
  // turns into GB, differs from the pair and is dropped; without this the United Kingdom would be
  // listed twice.
  return letters
    .flatMap(first => letters.map(second => first + second))
    .filter(code => !notCountries.includes(code) && new Intl.Locale(`und-${code}`).region === code)
    .flatMap(enShort => {
      // With the fallback "none" a pair without a name gives undefined, and the empty array then
      // removes it.
      const enName = englishNames.of(enShort)?.toUpperCase()
      return enName ? { enShort, enName } : []
    })
    .sort((one, other) => one.enName.localeCompare(other.enName))
}

interface Zone {
  id: string
  cities: string
  /**
   * Left out where the clock doesn't change. South of the equator the start has a later month than
   * the end, as for Sydney with 10 and 4.
   */
  seasonal?: [start: string, end: string]
}

/**
 * Runs from west to east by standard time, and the answer keeps this order.
 */
const zones: Zone[] = [
  { id: 'Pacific/Honolulu', cities: 'Honolulu' },
  { id: 'America/Los_Angeles', cities: 'Los Angeles, Vancouver', seasonal: ['3;+2;7;02:00', '11;+1;7;02:00'] },
  { id: 'America/Denver', cities: 'Denver, Calgary', seasonal: ['3;+2;7;02:00', '11;+1;7;02:00'] },
  { id: 'America/Mexico_City', cities: 'Cidade do México' },
  { id: 'America/Chicago', cities: 'Chicago, Winnipeg', seasonal: ['3;+2;7;02:00', '11;+1;7;02:00'] },
  { id: 'America/Rio_Branco', cities: 'Rio Branco' },
  { id: 'America/Bogota', cities: 'Bogotá, Lima, Quito' },
  { id: 'America/New_York', cities: 'Nova York, Toronto', seasonal: ['3;+2;7;02:00', '11;+1;7;02:00'] },
  { id: 'America/Manaus', cities: 'Manaus, Cuiabá' },
  { id: 'America/Santiago', cities: 'Santiago', seasonal: ['9;+1;7;00:00', '4;+1;7;00:00'] },
  { id: 'America/Sao_Paulo', cities: 'Brasília' },
  { id: 'America/Argentina/Buenos_Aires', cities: 'Buenos Aires' },
  { id: 'America/Noronha', cities: 'Fernando de Noronha' },
  { id: 'Atlantic/Azores', cities: 'Açores', seasonal: ['3;-1;7;00:00', '10;-1;7;01:00'] },
  { id: 'Europe/Lisbon', cities: 'Lisboa, Londres', seasonal: ['3;-1;7;01:00', '10;-1;7;02:00'] },
  { id: 'Europe/Berlin', cities: 'Berlim, Madri, Paris, Roma', seasonal: ['3;-1;7;02:00', '10;-1;7;03:00'] },
  { id: 'Africa/Johannesburg', cities: 'Joanesburgo, Maputo' },
  { id: 'Asia/Dubai', cities: 'Dubai' },
  { id: 'Asia/Kolkata', cities: 'Nova Délhi' },
  { id: 'Asia/Shanghai', cities: 'Pequim, Hong Kong' },
  { id: 'Asia/Tokyo', cities: 'Tóquio' },
  { id: 'Australia/Brisbane', cities: 'Brisbane' },
  { id: 'Australia/Sydney', cities: 'Sydney, Melbourne', seasonal: ['10;+1;7;02:00', '4;+1;7;03:00'] },
  { id: 'Pacific/Auckland', cities: 'Auckland', seasonal: ['9;-1;7;02:00', '4;+1;7;03:00'] },
]

/** Such as "GMT-03:00". */
const offset = (timeZone: string) =>
  new Intl.DateTimeFormat('en', { timeZone, timeZoneName: 'longOffset' }).format(new Date()).split(', ')[1]!

/** "Asia/Ho_Chi_Minh" is named after its city. */
const cityOf = (timeZone: string) => timeZone.replace(/^.*\//, '').replaceAll('_', ' ')

/** All of them, or for a phone's time zone the ones in which it is as late. */
export function timeZones(phoneZone?: string) {
  // Compares today's offsets, not the names. Intl throws a RangeError for a phone zone it doesn't
  // know.
  const asLate = zones.filter(({ id }) => !phoneZone || offset(id) === offset(phoneZone))
  // No zone here is at GMT+07:00, so "Asia/Ho_Chi_Minh" gets an entry of its own, "(GMT+07:00) Ho
  // Chi Minh". The push is harmless to the table, as filter has made a new array.
  if (phoneZone && !asLate.length) asLate.push({ id: phoneZone, cities: cityOf(phoneZone) })
  // Puts the phone's own zone first; the sort is stable, so the others stay as they were.
  return asLate
    .sort((one, other) => Number(other.id === phoneZone) - Number(one.id === phoneZone))
    .map(({ id, cities, seasonal = [null, null] }) => ({
      timeZoneValue: `(${offset(id)}) ${cities}`,
      summerStartTime: seasonal[0],
      summerEndTime: seasonal[1],
    }))
}
