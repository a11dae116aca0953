/*
 * Serves the settings of devices and the grid codes to choose from. A device with registerProtocol
 * is read as its plain settings block, another as a JSON text of named settings. Both kinds of
 * write become an Order and take the same way: findDevice decides whether the account may reach
 * the device, then carryOut applies the order as coming from the cloud.
 */
import { gridCodes, italianGridCodes } from '../../src/device/gridCodes.ts'
import { byType } from '../../src/device/models.ts'
import { type Device, settingsBlock } from '../devices/device.ts'
import { settingsArray } from '../devices/namedFields.ts'
import { liveRelays } from '../devices/relays.ts'
import { carryOut, type Order } from '../orders.ts'
import type { Account, World } from '../world.ts'
import type { CloudEndpoints, Fields } from './endpoints.ts'

/** The named device, when it is on that dongle and the account may reach it. A Thermlet is named by its dongle alone. */
function findDevice(world: World, account: Account, { sn, inverterSn }: Fields): Device | undefined {
  // Without an inverterSn the first device on the dongle is taken.
  const device = world.devices.find(
    ({ registrationNumber, serial }) => registrationNumber === sn && (serial === inverterSn || !inverterSn),
  )
  const site = world.sites.find(({ ids }) => ids === device?.siteId)
  // An owner can't reach a device that is on no site, as there is no ownerId to compare.
  return account.userType === 3 || site?.ownerId === account.userId ? device : undefined
}

const noAnswer = { success: false, result: null }

/**
 * carryOut runs only when there are both a device and an order, and its answer becomes the
 * success. An order that couldn't be read is thus refused like an unknown device.
 */
function write(world: World, account: Account, fields: Fields, order: Order | undefined) {
  const device = findDevice(world, account, fields)
  return {
    success: device !== undefined && order !== undefined && carryOut(world, 'cloud', device, order),
    result: null,
  }
}

function registerOrder({ optType, num, Data = '', YMDHMS = '', IP = '', GW = '', SU = '' }: Fields): Order | undefined {
  if (optType === 'setRTC') return { optType, clock: YMDHMS.split(',') }
  if (optType === 'setNet') return { optType, network: [IP, GW, SU] }
  if (optType !== 'setReg') return undefined
  // Text that isn't JSON throws, and so does reading the length of a parsed null; both end as no
  // order.
  try {
    const registers = JSON.parse(Data)
    // The count must agree with the list: with num "3" a list of two registers is refused.
    return registers.length === Number(num) ? { optType, registers } : undefined
  } catch {
    return undefined
  }
}

/** The fields that say where a write goes; what is left is the write. */
function payload(fields: Fields): Fields {
  // The optType is dropped too, because the order carries it beside the fields.
  const { optType, sn, inverterSn, deviceType, tokenId, ...rest } = fields
  return rest
}

/** The dictionaries that no dongle needs a copy of. */
const onlyInCloud: Record<string, number> = { 23: 15, 24: 14, 102: 15 }

export const settings: CloudEndpoints = {
  open: {
    '/setting/getDictionary': ({ dictCode = '' }) => {
      // "SAFETY_RULE_15_IT" gives type "15" and picks the Italian list; without the ending it is
      // the general one.
      const [, type = '', italian] = /^SAFETY_RULE_(\d+)(_IT)?$/.exec(dictCode) ?? []
      // Type 24 has no dictionary of its own at the dongle and borrows that of 14. A type without
      // codes gives an empty result, still with success.
      const codes = byType(italian ? italianGridCodes : gridCodes, onlyInCloud[type] ?? type) ?? {}
      return { success: true, result: Object.entries(codes).map(([value, code]) => ({ code, value })) }
    },
    '/setting/querySafetyRule': ({ inverterType }) => ({
      success: true,
      result: Object.values(byType(gridCodes, inverterType) ?? {}),
    }),
  },
  signedIn: {
    '/settingnew/paramInit': (fields, world, account) => {
      const device = findDevice(world, account, fields)
      // A charger that is offline gets the same answer as a device that wasn't found.
      return device?.registerProtocol && !device.charger?.isOffline
        ? { success: true, result: settingsBlock(device) }
        : noAnswer
    },
    '/settingnew/paramSet': (fields, world, account) => write(world, account, fields, registerOrder(fields)),
    '/setting/paramInit': (fields, world, account) => {
      const device = findDevice(world, account, fields)
      // The counterpart of the read above: each refuses the devices that the other serves.
      if (!device || device.registerProtocol) return noAnswer
      return { success: true, result: JSON.stringify(settingsArray(device, settingsBlock(device))) }
    },
    '/setting/paramSet': (fields, world, account) =>
      write(world, account, fields, { optType: fields.optType ?? '', fields: payload(fields) }),
    '/inverter/getRealtimeInfo.do': ({ sn, wifiSn }, world, account) => {
      // The names change places here: this request's sn is the inverter and its wifiSn the dongle,
      // while findDevice takes the dongle as sn.
      const device = findDevice(world, account, { sn: wifiSn ?? '', inverterSn: sn ?? '' })
      if (!device) return noAnswer
      // Flattens the relays into one object. Numbers start at 1, so a field "X" of the first relay
      // becomes "relay1X".
      const fields = liveRelays(device).flatMap((relay, index) =>
        Object.entries(relay).map(([name, value]) => [`relay${index + 1}${name}`, value]),
      )
      return { success: true, result: Object.fromEntries(fields) }
    },
  },
}
