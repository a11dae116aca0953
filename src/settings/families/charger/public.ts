/*
 * Describes the page of a charger that may serve the public or a private owner, reached through
 * the cloud or its dongle. Both distinctions are rules made once and combined, and they decide
 * which rows appear: the house limit and the source of grid data need a private charger in the
 * cloud, the manager's form a public one at its dongle. The time zone is a choice from a list in
 * the cloud but a number of hours at the dongle, so it has two rows, whose rules never hold
 * together.
 */
import { chargerTimeZones } from '@/device/chargerTimeZones'
import { t } from '@/messages'
import { all, choices, type FormRow, is, literal, not, on, type Rule, type SettingsPage, told } from '../../kit/page'
import { divider, link, timeHourFirst } from '../../kit/rows'
import { signed } from '../../kit/words'
import {
  amount,
  cardActivation,
  chargerClock,
  commands,
  houseLimit,
  imbalance,
  pick,
  unplugged,
  version,
  voltageLimits,
} from './rows'

/** It can also serve a private owner, and does until it has told otherwise. */
const isPublic = is('ApplicationScenariosValue', 1)
/**
 * The exact opposite of isPublic, so a charger that hasn't told its use counts as private and the
 * two can't both hold or both fail.
 */
const isPrivate = not(isPublic)
const inCloud = on('cloud')
const atHomeInCloud = all(inCloud, isPrivate)

/**
 * Takes http, https, ftp and ws, but not wss. The host needs at least one dot, which leaves out a
 * bare name such as localhost, and the address may not end in a dot, comma or colon.
 */
const serverAddress = /^(https?|ftp|ws):\/\/[\w-]+(\.[\w-]+)+([\w\-.,@?^=%&:/~+#]*[\w\-@?^=%&/~+#])?$/
/**
 * Makes a rule that holds once the field has a value; an empty text counts as not filled.
 */
const isFilled =
  (field: string): Rule =>
  device =>
    Boolean(device.picked(field))

/** Who manages the charger. Only its dongle tells and takes it. */
const manager: FormRow = {
  widget: 'form',
  when: all(on('dongle'), isPublic),
  ready: all(isFilled('OCPPServerValue'), isFilled('ChargerIDValue')),
  fields: [
    {
      widget: 'entry',
      field: 'OCPPServerValue',
      title: 'OCPPServer',
      keyboard: 'text',
      fact: 'OCPPServer',
      // Undefined means that the text is fine; anything else is the message to show.
      problem: text => (serverAddress.test(text) ? undefined : t('AddressError')),
    },
    {
      widget: 'entry',
      field: 'ChargerIDValue',
      title: 'ChargerID',
      keyboard: 'text',
      fact: 'OCPPChargerId',
      // Thirty characters pass and thirty-one don't. An empty text passes here, and is held back
      // by the form's ready rule instead.
      problem: text => (text.length <= 30 ? undefined : t('ChargerIDError')),
    },
  ],
  // Sends both values in one order, even if just one was changed, which is why the form waits
  // until both are filled.
  write: device => ({
    order: 'OCPPServerAndChargerId',
    data: { OCPPServer: device.picked('OCPPServerValue'), OCPPChargerId: device.picked('ChargerIDValue') },
  }),
}

/**
 * Whole hours from -12 to 12, 25 in all. The code is the offset itself, not the place in the list:
 * index 9 gives -3, which is written as -3.
 */
const hours = Array.from({ length: 25 }, (_, index) => ({ text: literal(String(index - 12)), code: index - 12 }))

/** An EV charger that speaks OCPP. */
export const publicCharger: SettingsPage = {
  title: 'Setting',
  back: 'setFrom',
  savesPicks: true,
  firstReadDelay: 1000,
  groups: [
    { title: 'Setting', open: true, rows: [version, { ...chargerClock, when: not(all(inCloud, isPublic)) }] },
    {
      title: 'AdvancedSettings',
      lock: unplugged,
      rows: [
        pick('ApplicationScenariosValue', {
          title: 'ChargerUse',
          word: 23,
          reg: 28,
          columns: choices('PrivateCharger', 'CommercialCharger'),
        }),
        timeHourFirst('pStartTimeValue', { title: 'StartTime', word: 25, reg: 30, when: isPrivate }),
        timeHourFirst('pEndTimeValue', { title: 'EndTime', word: 26, reg: 31, when: isPrivate }),
        houseLimit({ when: atHomeInCloud }),
        pick('GridTransformerType', {
          title: 'GridDataSource',
          word: 0,
          reg: 1,
          columns: choices(literal('CT'), 'EVCharger.Meter', literal('MODBUS')),
          when: atHomeInCloud,
        }),
        amount('SlaveAddressValue', {
          title: 'ModbusAddress',
          word: 68,
          reg: 73,
          min: 0,
          max: 255,
          when: all(atHomeInCloud, is('GridTransformerType', 2)),
        }),
        pick('Timezone', {
          title: 'TimeZone',
          word: 21,
          reg: 17,
          columns: choices(...chargerTimeZones.map(literal)),
          when: inCloud,
        }),
        // At its dongle the same word holds the hours from UTC, and has another register.
        pick('TimezoneHours', {
          title: 'TimeZone',
          read: signed(21),
          reg: 20,
          columns: hours,
          when: all(on('dongle'), isPublic),
        }),
        pick('delay_start_switchValue', { title: 'ChargingDelay', word: 33, reg: 38 }),
        amount('delay_durationValue', {
          title: 'Duration',
          unit: 's',
          word: 34,
          reg: 39,
          min: 600,
          max: 1800,
          when: is('delay_start_switchValue', 1),
        }),
        link('ChargingRestrictions', { cloud: '/EVsettingtype', dongle: '/settingtype' }),
        manager,
        ...voltageLimits,
        ...imbalance(all(atHomeInCloud, told('phases', 0))),
        divider('RFIDFunction'),
        ...cardActivation,
        divider(),
        ...commands('1'),
      ],
    },
  ],
}
