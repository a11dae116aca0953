/*
 * Follows settings paths through detour for different inverters, chargers and Thermlets. Each test
 * puts a device in view with chooseInverter, connectInverter or localSession, may unlock a level,
 * and then asks where a path leads. Undefined means that the page itself opens; a string is the
 * path taken in its place. An inverter has to be chosen before unlock, because choosing a
 * different one drops the level.
 */
import { beforeEach, expect, test } from 'vitest'
import { models, settingsPath } from '@/device/models'
import { endLocalSession, localSession } from '@/services/localSession'
import { chooseInverter, connectInverter } from '@/services/presentDevice'
import { perLaunch, persistent } from '@/services/stored'
import { detour, presentProtocol, unlock } from './access'
import { levelsOf } from './menu/levels'
import { settingsMenus, settingsPages } from './pages'

/**
 * Loads the page or menu behind a path, as the tables hold loaders, and hands what was opened to
 * detour.
 */
async function leadsTo(path: string) {
  const open = settingsPages[path] ?? settingsMenus[path]
  // Without this, a misspelt path would fail inside the call with a less telling error.
  if (!open) throw new Error(`pages.ts has no ${path}`)
  return detour(await open())
}

const fennic = { sn: 'F1', wifiSN: 'W1', inverterType: 15, transportType: 1 }
const gossam = { sn: 'G1', wifiSN: 'W2', inverterType: 14, transportType: 1 }
const brommet = { sn: 'B1', wifiSN: 'W3', inverterType: 3 }

// The chosen inverter, the unlocked level and the dongle's device all outlive a test, so each one
// starts without them.
beforeEach(() => {
  endLocalSession()
  persistent.clear()
  perLaunch.clear()
})

// Object keys are text, so the type goes back to a number before it is stored or looked up.
test.each(Object.entries(models))('an inverter of type %i comes to its settings', async (type, { family }) => {
  const inverterType = Number(type)
  chooseInverter({ sn: 'N1', wifiSN: 'W6', inverterType, transportType: 1 })
  unlock(3)
  // Level 3 is unlocked, so each route that the menu offers for this type must open, as must the
  // menu itself.
  const levels = levelsOf(inverterType, 'register').map(({ route }) => route)
  for (const path of [settingsPath(inverterType), ...levels]) {
    expect(await leadsTo(path), `${path} is not for ${family}`).toBeUndefined()
  }
})

// At level 2 the advanced page opens and the super page leads back to the family's menu. For the
// other family the level is enough, so it is the family that turns the path away, and the detour
// stays on the cloud or dongle road it came by.
test('a settings page opens for an inverter of its family alone', async () => {
  chooseInverter(fennic)
  unlock(2)
  expect(await leadsTo('/fennicadvanced')).toBeUndefined()
  expect(await leadsTo('/fennicsuper')).toBe('/fennicset')

  chooseInverter(gossam)
  unlock(2)
  expect([await leadsTo('/fennicadvanced'), await leadsTo('/bdfennicadvanced')]).toEqual(['/gossamset', '/bdgossamset'])
  expect(await leadsTo('/setting')).toBe('/gossamset')
})

// Choosing the same inverter again keeps the level. Another serial of the same type loses it, yet
// the menu still opens, since it needs no password.
test('what a password has opened belongs to its inverter', async () => {
  chooseInverter(fennic)
  unlock(3)
  chooseInverter(fennic)
  expect(await leadsTo('/fennicadvanced')).toBeUndefined()
  chooseInverter({ ...fennic, sn: 'F2' })
  expect([await leadsTo('/fennicbasic'), await leadsTo('/fennicset')]).toEqual(['/fennicset', undefined])
})

// With transportType 0 this type takes the older protocol, so the register page leads back to the
// menu although family and level both fit.
test('an inverter that speaks one protocol has no page of the other', async () => {
  chooseInverter({ ...brommet, transportType: 0 })
  unlock(2)
  expect([await leadsTo('/meter'), await leadsTo('/meterPT')]).toEqual([undefined, '/setting'])
})

test('what a type of inverter speaks alone, it speaks whatever was stored', async () => {
  chooseInverter({ sn: 'A1', wifiSN: 'W5', inverterType: 9, transportType: 0 })
  unlock(2)
  expect([presentProtocol(), await leadsTo('/alvireadvanced'), await leadsTo('/relay1PT')]).toEqual([
    'register',
    undefined,
    undefined,
  ])
})

// The cloud road needs a stored wifiSN besides a known family; the dongle road needs the family
// alone.
test('an inverter chosen at its dongle isn’t reached through the cloud, nor one that nobody chose', async () => {
  expect([await leadsTo('/fennicset'), await leadsTo('/bdfennicset')]).toEqual(['/login', '/local/localflow'])
  chooseInverter({ ...fennic, wifiSN: undefined })
  expect([await leadsTo('/fennicset'), await leadsTo('/bdfennicset')]).toEqual(['/login', undefined])
})

test('a page of a charger or a Thermlet opens when there is one, whichever inverter is in view', async () => {
  const pages = ['/chargersetting', '/localEVsetFamily', '/adaptermain', '/bdadaptermain']
  const leadTo = () => Promise.all(pages.map(leadsTo))
  chooseInverter(fennic)
  // The phone has joined an inverter's dongle, which counts neither as a charger nor as a
  // Thermlet.
  localSession.device = fennic
  expect(await leadTo()).toEqual(['/login', '/localin', '/login', '/localin'])

  persistent.set('pileWifiSn', 'W4')
  persistent.set('adapterWifiSn', 'W5')
  // A charger is known by its serial, so this opens the charger's dongle page and keeps the
  // Thermlet's shut. The cloud pages depend on the stored serials alone.
  localSession.device = { sn: 'SC1' }
  expect(await leadTo()).toEqual([undefined, undefined, undefined, '/localin'])

  // A Thermlet's dongle names no inverter type.
  localSession.device = { sn: 'TH1', inverterType: 0 }
  expect(await leadTo()).toEqual([undefined, '/localin', undefined, undefined])
})

test('what the Bluetooth menu opens is for the inverter that is connected there', async () => {
  const quendle = { sn: 'Q1', wifiSN: 'W4', inverterType: 19 }
  connectInverter(quendle)
  expect(await leadsTo('/bthquendleadvanced')).toBe('/bluetoothsetting')
  unlock(3)
  expect(await leadsTo('/bthquendleadvanced')).toBeUndefined()

  // Choosing another inverter ends the match with the connected one, so even level 3 leads to the
  // list.
  chooseInverter({ ...quendle, sn: 'Q2' })
  unlock(3)
  expect(await leadsTo('/bthquendlesuper')).toBe('/bluetoothlist')
  connectInverter(quendle)
  // Called without an inverter, it ends the connection.
  connectInverter()
  expect(await leadsTo('/bthquendlesuper')).toBe('/bluetoothlist')
})
