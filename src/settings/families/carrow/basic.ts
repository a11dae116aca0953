/*
 * Fills in the shared owner's page for either protocol. The two differ in a switch, in the texts
 * of some choices and in whether charge periods have a capacity.
 */
import { rowsIn } from '../../kit/eitherProtocol'
import { choices, grid, is, type Protocol, type SettingsPage } from '../../kit/page'
import { switchChoices } from '../../kit/rows'
import { basicPage, batteryMinimum } from '../basicPage'

export function carrowBasic(protocol: Protocol): SettingsPage {
  const { choice, percent, registersOnly } = rowsIn(protocol)
  // With registers, GridTiedMinCapacity shows once its switch is 1. The older protocol has no such
  // switch, so there the row must not wait for it and gets no condition.
  const inRegisters = protocol === 'register'
  const generic = true
  // An undefined mute, power or capacities counts as left out: the page hands on no texts of its
  // own, and adds no capacity row to the periods.
  return basicPage(protocol, {
    eps: 'Carrow.EPS',
    methods: choices('DHCP', 'Static'),
    mute: inRegisters ? undefined : switchChoices,
    power: inRegisters ? undefined : switchChoices,
    maxCurrent: '25.00',
    charger: [
      ...registersOnly(choice('GridTiedMinLimit', { title: 'GridTiedMinLimit', word: 169, reg: 156 })),
      percent('GridTiedMinCapacity', 'Grid-tiedMinCapacity', batteryMinimum, 100, {
        word: 170,
        reg: 157,
        generic,
        visible: inRegisters ? is('GridTiedMinLimit', 1) : undefined,
      }),
    ],
    restart: [
      choice('EpsBatLowAutoRecoverEn', { title: 'EpsBatLowAutoRecoverEn', word: 179, reg: 168, generic }),
      percent('EpsBatMinCapacity', inRegisters ? 'MinEscSoc' : 'MinCapacity', batteryMinimum, 100, {
        word: 181,
        reg: 170,
        generic,
        visible: is('EpsBatLowAutoRecoverEn', 1),
      }),
    ],
    capacities: inRegisters
      ? [
          { word: 167, reg: 154 },
          { word: 168, reg: 155 },
        ]
      : undefined,
    selfTest: grid(9, 32, 39),
  })
}
