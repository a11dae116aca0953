/*
 * Answers the installer's portal: counts, yields, sales figures and searchable pages of agents,
 * customers and sites. Yields are worked out once for a plant of one megawatt and multiplied by
 * the summed size of the sites in the account's reach, so thousands of sites cost no more than
 * one. Sales follow from the calendar alone and are the same for each account. The paged lists are
 * filtered first, then cut to a page, and rows are built last.
 */
import { dayUntil } from '../devices/power.ts'
import type { Account, Site, World } from '../world.ts'
import { type CloudEndpoints, type Fields, page } from './endpoints.ts'
import { energyInAll, energyOfMonth, megawattsOf, oneMegawatt, report } from './energy.ts'
import { invertersOf, kWh, sitesInReach, success } from './siteView.ts'

/**
 * The email is derived from the relation, lower-cased and with its first space turned into a dot.
 * Without a relation it stays undefined.
 */
const agent = (firmName: string, type: 2 | 3, createTimeStr: string, relation?: string, telphone?: string) => ({
  firmName,
  type,
  createTimeStr,
  relation,
  telphone,
  email: relation && `${relation.toLowerCase().replace(' ', '.')}@example.com`,
})
const agents = [
  agent('Revenda Jatobá', 3, '2023-02-14', 'Clara Prates', '11 4002-1177'),
  agent('Ipê Norte Instalações', 2, '2023-08-02', 'Davi Souto', '92 3303-8840'),
  agent('Sol da Mantiqueira', 2, '2024-01-19'),
  agent('Distribuidora Aroeira', 3, '2024-03-27', 'Marcos Tavares', '31 2516-0093'),
]

/**
 * A missing search text matches everything, since each text includes the empty one. Case doesn't
 * count, but accents do: "ipe" doesn't find "Ipê".
 */
const holds = (text: string, search = '') => text.toLowerCase().includes(search.toLowerCase())

/**
 * Type 5 marks the customers here; they are tied to an installer by the region alone.
 */
const customersOf = (world: World, { region }: Account) =>
  world.accounts.filter(account => account.region === region && account.userType === 5)

/**
 * In megawatts, to be multiplied with the figures of the one-megawatt plant; 0 when there are no
 * sites.
 */
const sizeOf = (sites: readonly Site[]) => sites.reduce((sum, { plant }) => sum + megawattsOf(plant), 0)

/** What a plant of one megawatt made in each hour of today; nothing yet in those to come. */
function hours() {
  // Taken once, so that all 24 entries agree on the present hour.
  const now = new Date()
  // The last flow carries the day's running total. This needs at least one flow even for hour 0,
  // or reading the yield would throw.
  const madeUntil = (hour: number) =>
    dayUntil(oneMegawatt, new Date(now.getFullYear(), now.getMonth(), now.getDate(), hour)).at(-1)!.yieldToday
  // An hour's yield is the difference of two running totals. At 14:20 hour 13 is the total at
  // 14:00 less that at 13:00, while hour 14 stays undefined until it is over.
  return Array.from({ length: 24 }, (_, hour) => ({
    time: String(hour),
    made: hour < now.getHours() ? madeUntil(hour + 1) - madeUntil(hour) : undefined,
  }))
}

/**
 * Both branches give the same shape, with made undefined where there is no figure, so the caller
 * needn't know which period was asked for.
 */
const bars = ({ reportType, year, month }: Fields) =>
  reportType === '1'
    ? hours()
    : report(oneMegawatt, Number(reportType), Number(year), Number(month)).map(({ time, energy }) => ({
        time,
        made: energy?.yieldToday,
      }))

/** Devices sold on a day: more as the years go by, none at weekends. */
function soldOn(day: Date) {
  // Sunday is 0 and Saturday 6, the two days that 6 divides.
  const isWeekend = day.getDay() % 6 === 0
  // Days are given as their midnight, so today already counts. For Wednesday 14 May 2025: 14 × 7 +
  // 4 = 102, which leaves 2, and 2025 leaves 1, so 1 + 2 + 1 = 4.
  return isWeekend || day > new Date() ? 0 : 1 + ((day.getDate() * 7 + day.getMonth()) % 4) + (day.getFullYear() % 4)
}

/**
 * Both ends are included: upTo(2025, 2022) gives four numbers.
 */
const upTo = (last: number, first = 1) => Array.from({ length: last - first + 1 }, (_, index) => first + index)
const sum = (numbers: readonly number[]) => numbers.reduce((total, number) => total + number, 0)

/**
 * The month counts from 1 here. Day 0 of the following month is the last of this one, so (2024, 2)
 * finds 29 days; the days themselves need month - 1.
 */
const soldInMonth = (year: number, month: number) =>
  sum(upTo(new Date(year, month, 0).getDate()).map(day => soldOn(new Date(year, month - 1, day))))
/**
 * Months to come add 0, because soldOn gives nothing for later days.
 */
const soldInYear = (year: number) => sum(upTo(12).map(month => soldInMonth(year, month)))

/** By the code of the period: the days of this month, the months of this year, all years. */
function sales(timeType: string | undefined) {
  const today = new Date()
  // This month counts from 0, as Date has it.
  const [year, month] = [today.getFullYear(), today.getMonth()]
  // Functions, so that just the period asked for is added up.
  const points = {
    0: () => upTo(today.getDate()).map(day => [day, soldOn(new Date(year, month, day))] as const),
    // One is added because soldInMonth counts months from 1.
    1: () => upTo(month + 1).map(each => [each, soldInMonth(year, each)] as const),
    // Covers four years, this one and the three before it.
    2: () => upTo(year, year - 3).map(each => [each, soldInYear(each)] as const),
  }[String(timeType)]
  // A missing code or one such as "3" finds no function and gives an empty list.
  return (points?.() ?? []).map(([time, sum]) => ({ time: String(time), sum }))
}

export const portal: CloudEndpoints = {
  signedIn: {
    '/index/getCountInfo': (_, world, account) => {
      const sites = new Set(sitesInReach(world, account).map(({ ids }) => ids))
      // Devices whose inverterType isn't above 0 are left out of the count.
      return success({
        agent: agents.length,
        user: customersOf(world, account).length,
        dev: world.devices.filter(({ inverterType, siteId }) => inverterType > 0 && sites.has(siteId)).length,
        site: sites.size,
      })
    },

    '/index/getTimeYield': (_, world, account) => {
      const [today, size] = [new Date(), sizeOf(sitesInReach(world, account))]
      // Here the month counts from 1, as energyOfMonth is also called with 1 to 12 for the year.
      const [year, month] = [today.getFullYear(), today.getMonth() + 1]
      // Rounds after multiplying; the other way round the rounding error would grow with the size.
      return success({
        monthYield: kWh(size * energyOfMonth(oneMegawatt, year, month).yieldToday),
        yearYield: kWh(size * sum(upTo(12).map(each => energyOfMonth(oneMegawatt, year, each).yieldToday))),
        totalYield: kWh(size * energyInAll(oneMegawatt).yieldToday),
      })
    },

    '/index/getYield': (fields, world, account) => {
      const size = sizeOf(sitesInReach(world, account))
      // An undefined yield passes through as undefined instead of becoming NaN.
      return success(bars(fields).map(({ time, made }) => ({ time, yieldtoday: made && kWh(size * made) })))
    },

    '/indexnew/saleStatistics.do': () => {
      // The order of the codes must match the names on the left. The total spans the four years
      // that sales lists.
      const [month, year, total] = ['0', '1', '2'].map(type => sum(sales(type).map(({ sum }) => sum)))
      return success({ month, year, total })
    },

    '/index/saleStatisticsByTime': ({ timeType }) => success(sales(timeType)),

    '/firm/getAgentPage': fields =>
      success(
        page(
          agents.filter(({ firmName }) => holds(String(firmName), fields.firmName)),
          fields,
        ),
      ),

    '/login/getUserPage': (fields, world, account) => {
      const customers = customersOf(world, account).filter(({ userName }) => holds(userName, fields.userName))
      // The total counts all matches, not just the rows of this page.
      const { rows, total } = page(customers, fields)
      const row = ({ userId, userName, loginName }: Account) => {
        const sites = world.sites.filter(({ ownerId }) => ownerId === userId)
        const inverters = sites.flatMap(site => invertersOf(world, site))
        const counts = { countSiteNum: sites.length, countInverterNum: inverters.length }
        return { ids: userId, userName, loginName, ...counts }
      }
      // Sites and inverters are looked up just for the rows on the page.
      return success({ rows: rows.map(row), total })
    },

    '/mysite/getPage': (fields, world, account) => {
      const sites = sitesInReach(world, account).filter(({ siteName }) => holds(siteName, fields.siteName))
      const { rows, total } = page(sites, fields)
      const row = (site: Site) => ({
        ids: site.ids,
        userIds: site.ownerId,
        siteName: site.siteName,
        userName: world.accounts.find(({ userId }) => userId === site.ownerId)?.userName,
        countInverterNum: invertersOf(world, site).length,
        ratedPower: site.capacity,
      })
      return success({ rows: rows.map(row), total })
    },

    '/dissmanage/setViewNum': () => ({ success: true }),
  },
}
