/*
 * Simulates upgrades of devices and of their dongles. An order puts a fresh upgrade with a row of
 * progress reports on the device, and the requests for progress take the next report, so it is the
 * asking that moves an upgrade along. Versions are known by their place in the list, which is
 * handed out as taskId or id and comes back in the order. The device holds just its latest
 * upgrade.
 */
import type { Device } from '../devices/device.ts'
import { hubState, nextReport, orderUpgrade } from '../devices/upgrade.ts'
import type { World } from '../world.ts'
import type { CloudEndpoints, Fields } from './endpoints.ts'

/** How a list shows the latest upgrade of a device. */
export const upgradeFields = ({ upgrade }: Device) => ({
  updateFlag: upgrade?.updateFlag ?? 0,
  updateStatusFlag: upgrade?.updateStatusFlag ?? null,
  progress: upgrade?.progress ?? null,
})

/** The same for a Gridnook; one that was never upgraded has no state. */
export const hubFields = ({ upgrade }: Device) => (upgrade ? hubState(upgrade) : { updateFlag: null, progress: null })

/** What the service offers for every device: the beta breaks off on the way, and nothing takes the old one. */
const versions = [
  { name: '3.02.11', order: () => orderUpgrade([15, 40, 65, 90], 1) },
  { name: '2.20.04', order: () => orderUpgrade([25, 50, 75], 1) },
  { name: '3.10.00 beta', order: () => orderUpgrade([20, 55], 0) },
  { name: '1.00.02', order: undefined },
]

/**
 * Gives the first device on the dongle.
 */
const findDevice = (world: World, dongle: string | undefined) =>
  world.devices.find(({ registrationNumber }) => registrationNumber === dongle)

/** An upgrade that is under way isn't disturbed by another. */
function order(world: World, dongle: string | undefined, version: string | undefined) {
  const device = findDevice(world, dongle)
  // The version is a place in the list, so reordering the list changes what a known id orders. A
  // missing or unknown version finds nothing, and "3" finds an entry without an order; both are
  // refused.
  const create = versions[Number(version)]?.order
  // An upgrade with a status of 0 doesn't block, so a new one can follow it.
  const isUnderWay = device?.upgrade?.updateFlag === 1 && device.upgrade.updateStatusFlag !== 0
  if (!device || !create || isUnderWay) return { success: false }
  // Made anew for each order, so that devices don't share the reports that are used up along the
  // way.
  device.upgrade = create()
  return { success: true }
}

/**
 * Hub requests name the dongle and the version in fields of their own but follow the same rules.
 */
const orderForHub = ({ wifiSn, configId }: Fields, world: World) => order(world, wifiSn, configId)

/**
 * Turns the keys into values and the texts into codes: { 2: 'ARM' } becomes code "ARM" with value
 * "2". Values are therefore text.
 */
const entries = (texts: Readonly<Record<string, string>>) =>
  Object.entries(texts).map(([value, code]) => ({ code, value }))

/**
 * A code that isn't listed here is answered with an empty list.
 */
const dictionaries: Readonly<Record<string, object[]>> = {
  DEVICE_CLASSIFY: entries({ 1: 'Wi-Fi', 2: 'ARM', 3: 'DSP', 4: 'Bateria', 5: 'BI' }),
  CHARGE_DEVICE_CLASSIFY_UPDATE: [
    { code: 'Wi-Fi', value: '1', remark: 'dev_wifi' },
    { code: 'Carregador', value: '2', remark: 'dev_charge_pile' },
  ],
  HEATBUMP_DEVICE_CLASSIFY_UPDATE: entries({ 1: 'Thermlet' }),
  GRIDNOOK_UPDATE_STATUS: entries({
    0: 'Concluída',
    1: 'Falhou',
    2: 'Aguardando',
    3: 'Concluída',
    4: 'Tempo esgotado',
    5: 'Baixando',
  }),
  BATTERY_BRAND: entries({ 1: 'Ipê Baterias', 2: 'Jatobá Power' }),
  BATTERY_VERSION_1: entries({ 11: 'Ipê 5.1', 12: 'Ipê 10.2' }),
  BATTERY_VERSION_2: entries({ 21: 'JP 8', 22: 'JP 16' }),
}

export const upgrades: CloudEndpoints = {
  open: {
    '/dictionary/getDictionaryBatch': ({ dictCodes = '' }) =>
      Object.fromEntries(dictCodes.split(',').map(code => [code, dictionaries[code] ?? []])),
  },

  signedIn: {
    '/update/check': (_, __, { upgradeRole }) => ({ success: upgradeRole !== undefined }),

    '/update/getUpVersion': ({ type }) =>
      type === '5' ? [] : versions.map(({ name }, index) => ({ longVersion: name, taskId: index })),

    '/update/updateVersion': ({ wifiSns = '' }, world) => {
      // The version stands before the dongle: "0#ABC" orders the first version for dongle ABC.
      // Without a "#" there is no dongle, and the order fails.
      const [version, dongle] = wifiSns.split('#')
      return order(world, dongle, version)
    },

    '/update/getUpdateProgressByWifis': ({ wifiSNs = '' }, world) => {
      const asked = world.devices.filter(({ registrationNumber }) => wifiSNs.split(',').includes(registrationNumber))
      // The answer is a JSON text, not a list.
      return JSON.stringify(
        asked.flatMap(({ registrationNumber, upgrade }) => {
          // Devices that were never upgraded, or have no report to give, are left out.
          const report = upgrade && nextReport(upgrade)
          // The value must come after the spread, or the report's own value would replace the
          // text.
          return report ? { name: registrationNumber, ...report, value: String(report.value) } : []
        }),
      )
    },

    /** A dongle's record has its registration number for an id. */
    '/devwifi/editEntity': ({ id, updateFlag, updateStatusFlag }, world) => {
      const device = findDevice(world, id)
      if (!device) return { success: false }
      // Replaces whatever upgrade the device had, including the reports still to come.
      device.upgrade = {
        updateFlag: Number(updateFlag),
        updateStatusFlag: Number(updateStatusFlag),
        progress: null,
        reports: [],
      }
      return { success: true }
    },

    '/devdataloggerconfig/list': () => versions.map(({ name }, id) => ({ version: name, id })),
    '/devdatalogger/updateDl': orderForHub,
    '/devdatalogger/updateConfig': orderForHub,

    '/devdatalogger/updateStatus': ({ wifiSn }, world) => {
      const upgrade = findDevice(world, wifiSn)?.upgrade
      if (!upgrade) return { result: null, progress: null }
      // Called for its effect on the upgrade; it has to come before hubState, so that the answer
      // shows the step just taken.
      nextReport(upgrade)
      const { updateFlag, progress } = hubState(upgrade)
      return { result: updateFlag, progress }
    },
  },
}
