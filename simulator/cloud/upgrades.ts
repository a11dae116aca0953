import type { Device } from '../devices/device.ts'
import { nextReport } from '../devices/upgrade.ts'
import type { CloudEndpoints } from './endpoints.ts'

/** How a list shows the latest upgrade of a device. */
export const upgradeFields = ({ upgrade }: Device) => ({
  updateFlag: upgrade?.updateFlag ?? 0,
  updateStatusFlag: upgrade?.updateStatusFlag ?? null,
  progress: upgrade?.progress ?? null,
})

export const upgrades: CloudEndpoints = {
  signedIn: {
    '/update/getUpdateProgressByWifis': ({ wifiSNs = '' }, world) => {
      const asked = world.devices.filter(({ registrationNumber }) => wifiSNs.split(',').includes(registrationNumber))
      return JSON.stringify(
        asked.flatMap(({ registrationNumber, upgrade }) => {
          const report = upgrade && nextReport(upgrade)
          return report ? { name: registrationNumber, ...report, value: String(report.value) } : []
        }),
      )
    },

    /** A dongle's record has its registration number for an id. */
    '/devwifi/editEntity': ({ id, updateFlag, updateStatusFlag }, world) => {
      const device = world.devices.find(({ registrationNumber }) => registrationNumber === id)
      if (!device) return { success: false }
      device.upgrade = {
        updateFlag: Number(updateFlag),
        updateStatusFlag: Number(updateStatusFlag),
        progress: null,
        reports: [],
      }
      return { success: true }
    },
  },
}
