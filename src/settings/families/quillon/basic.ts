/*
 * Builds the basic settings page for either protocol, with the date and time and an RS485 address
 * from 1 to 255.
 */
import { rowsIn } from '../../kit/eitherProtocol'
import { literal, type Protocol, type SettingsPage } from '../../kit/page'
import { datetime } from '../olderMap'

const address = literal('Comm address')

export const quillonBasic = (protocol: Protocol): SettingsPage => ({
  title: 'BasicSetting',
  protocol,
  back: '/setting',
  groups: [
    datetime(protocol),
    {
      title: address,
      rows: [rowsIn(protocol).plain('RS485CommAddr', address, 1, 255, { word: 125, reg: 134, generic: true })],
    },
  ],
})
