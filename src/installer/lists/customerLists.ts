import { t } from '@/messages'
import { type DeviceEntry, type DeviceSource, deviceSource } from '@/monitor/devices/deviceEntry'
import { openFrom } from '@/navigation/returnPath'
import { type AgentFirmRow, type AgentSiteRow, type AgentUserRow, API } from '@/services/api'
import { ifNull, numFilter } from '@/services/filters'
import { chooseCustomer, region } from '@/services/presentSite'
import { resultOf } from '@/services/replies'
import { perLaunch, persistent } from '@/services/stored'

export const agents: DeviceSource = deviceSource(
  (page, firmName) => API.getAgentPage(region(), { ...page, firmName }).then(resultOf),
  (row: AgentFirmRow): DeviceEntry => ({
    title: row.firmName,
    lines: [
      ['UnitType', t(String(row.type) === '3' ? 'Agent' : 'Installer')],
      ['Contactperson', ifNull(row.relation)],
      ['Phone', ifNull(row.telphone)],
      ['Email', ifNull(row.email)],
      ['CommisionDate', ifNull(row.createTimeStr)],
    ],
  }),
)

export const endUsers: DeviceSource = deviceSource(
  (page, userName) => API.getUserPage(region(), { ...page, userName }).then(resultOf),
  (row: AgentUserRow): DeviceEntry => ({
    id: row.ids,
    title: ifNull(row.userName),
    lines: [
      ['SiteNumber', ifNull(row.countSiteNum)],
      ['InverterNumber', ifNull(row.countInverterNum)],
      ['LoginAccount', ifNull(row.loginName)],
    ],
    open() {
      chooseCustomer(row.ids)
      perLaunch.set('angentBack', 1)
      openFrom('/agentHome/user', '/agentsitelist')
    },
  }),
)

export const sites: DeviceSource = deviceSource(
  (page, siteName) => API.getPageMySite(region(), { ...page, siteName }).then(resultOf),
  (row: AgentSiteRow): DeviceEntry => ({
    id: row.ids,
    title: row.siteName,
    lines: [
      ['Username', ifNull(row.userName)],
      ['InverterNumber', ifNull(row.countInverterNum)],
      ['SystemSize', numFilter(row.ratedPower, 2, 'kW')],
    ],
    open() {
      chooseCustomer(row.userIds)
      persistent.set('siteId', row.ids)
      persistent.set('siteName', row.siteName)
      perLaunch.set('angentBack', 2)
      openFrom('/agentHome/sites', '/agentsitedetail')
    },
  }),
)
