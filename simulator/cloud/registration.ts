/*
 * Checks the registration numbers of dongles and attaches their devices to a site. A device is
 * free while its siteId is noSite; setting the siteId uses the number up, so a later check refuses
 * it.
 */
import { noSite, type World } from '../world.ts'
import type { CloudEndpoints } from './endpoints.ts'

/** A dongle can be added once: then it belongs to its site. */
export const newDongle = (world: World, number: string | undefined) =>
  world.devices.filter(({ registrationNumber, siteId }) => registrationNumber === number && siteId === noSite)

/**
 * An exception of 0 means that the number can be added.
 */
const check = (world: World, number: string | undefined) =>
  newDongle(world, number).length ? { exception: 0 } : { exception: '注册号无效' }

export const registration: CloudEndpoints = {
  open: {
    '/login/vididateWifiSn.do': ({ sn }, world) => check(world, sn),
  },

  signedIn: {
    '/mysite/wifiSnIslegal.do': ({ wifiSn }, world) => check(world, wifiSn),

    '/mysite/addWifi': ({ wifiSns = '', siteId }, world, account) => {
      const site = world.sites.find(({ ids, ownerId }) => ids === Number(siteId) && ownerId === account.userId)
      const devices = wifiSns.split(',').map(number => newDongle(world, number))
      // Checked for the whole list before anything changes, so one bad number leaves every device
      // as it was.
      if (!site || !devices.every(({ length }) => length)) return { success: false }
      for (const device of devices.flat()) device.siteId = site.ids
      return { success: true }
    },
  },
}
