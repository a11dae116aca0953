import { API, type ChargerRow, type DataLoggerConfig, type GridnookRow, type ThermletRow } from '@/services/api'
import { ifNull } from '@/services/filters'
import { region } from '@/services/presentSite'
import { records } from '@/services/replies'
import { persistent } from '@/services/stored'
import { textOf } from './dictionaries'
import { rememberHub } from './orderedHubs'
import { askVersions, choices, classes, lastState, orderVersion, type Upgrade } from './upgrade'

export const chargerUpgrade = (row: ChargerRow): Upgrade => ({
  list: '/agentHome/EVCharger',
  identity: [
    ['SN', ifNull(row.pileSn)],
    ['RegistrationNo', ifNull(row.wifiSn)],
    ['Module Version', ifNull(row.wifiVersion)],
    ['Charger Version', ifNull(row.version)],
    ['Plug status', ifNull(row.plugStatus)],
  ],
  lastState: () => lastState(row),
  dictionaries: ['CHARGE_DEVICE_CLASSIFY_UPDATE', 'DL_INTEVER_STATUS'],
  questions: dictionaries => [classes(choices(dictionaries.CHARGE_DEVICE_CLASSIFY_UPDATE))],
  versions([equipment], { CHARGE_DEVICE_CLASSIFY_UPDATE: entries }) {
    const tableName = entries?.find(({ value }) => value === equipment?.value)?.remark ?? ''
    return askVersions({ wifiSN: row.wifiSn, type: equipment?.value, tableName, pileType: row.pileType })
  },
  order: answers => orderVersion(row.wifiSn, answers),
})

export const thermletUpgrade = (row: ThermletRow): Upgrade => ({
  list: '/agentHome/Thermlet',
  identity: [
    ['RegistrationNo', ifNull(row.wifiSn)],
    ['Version', ifNull(row.version)],
  ],
  lastState: () => lastState(row),
  dictionaries: ['HEATBUMP_DEVICE_CLASSIFY_UPDATE', 'DL_INTEVER_STATUS'],
  questions: dictionaries => [classes(choices(dictionaries.HEATBUMP_DEVICE_CLASSIFY_UPDATE))],
  versions([equipment]) {
    const upFunctionFlag = persistent.get('updateFlag')
    return askVersions({ wifiSN: row.wifiSn, type: equipment?.value, tableName: 'dev_heat_pump', upFunctionFlag })
  },
  order: answers => orderVersion(row.wifiSn, answers),
})

const hubClasses = [
  { text: 'gridnook', value: '1' },
  { text: 'config', value: '2' },
]

/** A hub gets firmware or a configuration. */
export const gridnookUpgrade = (row: GridnookRow): Upgrade => ({
  list: '/agentHome/Gridnook',
  identity: [
    ['RegistrationNo', ifNull(row.wifiSn)],
    ['Gridnook Version', ifNull(row.moduleVersion)],
    ['Configuration Version', ifNull(row.configVersion)],
  ],
  lastState: ({ GRIDNOOK_UPDATE_STATUS }) => textOf(GRIDNOOK_UPDATE_STATUS, row.updateFlag),
  dictionaries: ['GRIDNOOK_UPDATE_STATUS'],
  questions: () => [classes(hubClasses)],
  async versions([equipment]) {
    const tokenId = persistent.get('tokenId')
    const request = { wifiSn: row.wifiSn, type: equipment?.value, websiteType: 2, tokenId }
    const versions = records<DataLoggerConfig>(await API.dataloggerconfigList(region(), request)) ?? []
    return versions.map(({ version, id }) => ({ text: version, value: id }))
  },
  async order([equipment, version]) {
    const send = equipment?.value === '2' ? API.updateConfig : API.devdaUpdateVersion
    const request = { tokenId: persistent.get('tokenId'), wifiSn: row.wifiSn, configId: version?.value }
    const reply = await send(region(), request)
    if (reply.success === true) rememberHub(row.wifiSn)
    return reply
  },
})
