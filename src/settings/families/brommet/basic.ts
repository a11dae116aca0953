/*
 * Fills in the shared owner's page twice, once for each protocol, when the module loads. The
 * register page adds a minimum charge on the grid, recovery after a low battery and a capacity for
 * each charge period.
 */
import { bit, grid, is } from '../../kit/page'
import { choice, divider, percent, under } from '../../kit/rows'
import { basicPage, batteryMinimum } from '../basicPage'

/**
 * Spread into the register page, so a change here reaches both pages.
 */
const shared = { eps: 'Brommet.EPS', maxCurrent: '20.00', selfTest: grid(9) }

export const brommetBasic = basicPage('older', shared)

export const brommetBasicPT = basicPage('register', {
  ...shared,
  charger: [
    divider('GridTiedMinLimit'),
    choice('GridTiedMinLimit', { title: 'GridTiedMinLimit', word: 165, reg: 152 }),
    percent('GridTiedMinCapacity', 'Grid-tiedMinCapacity', batteryMinimum, 100, {
      word: 166,
      reg: 153,
      visible: is('GridTiedMinLimit', 1),
    }),
  ],
  restart: under(bit(174, 2), [
    choice('EpsBatLowAutoRecoverEn', { title: 'EpsBatLowAutoRecoverEn', word: 175, reg: 46 }),
    percent('EpsBatMinCapacity', 'MinEscSoc', batteryMinimum, 100, {
      word: 177,
      reg: 70,
      visible: is('EpsBatLowAutoRecoverEn', 1),
    }),
  ]),
  capacities: [
    { word: 163, reg: 150 },
    { word: 164, reg: 151 },
  ],
})
