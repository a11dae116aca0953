/** `successFlag` 5 is an upgrade just ordered, 2 a download at `value` percent, 1 the good end and 0 the bad one. */
interface Report {
  successFlag: 0 | 1 | 2 | 5
  value: number | ''
}

/** A firmware upgrade, which gets on by one report whenever the app asks. */
export interface Upgrade {
  updateFlag: number
  updateStatusFlag: number | null
  progress: number | null
  reports: Report[]
}

export const orderUpgrade = (downloads: number[], end: 0 | 1): Upgrade => ({
  updateFlag: 1,
  updateStatusFlag: null,
  progress: 101,
  reports: [
    { successFlag: 5, value: '' },
    ...downloads.map(value => ({ successFlag: 2, value }) as const),
    { successFlag: end, value: '' },
  ],
})

/** The last report stands. */
export function nextReport(upgrade: Upgrade): Report | undefined {
  const [report] = upgrade.reports.length > 1 ? upgrade.reports.splice(0, 1) : upgrade.reports
  if (!report || report.successFlag === 5) return report
  upgrade.updateFlag = report.successFlag === 1 ? 0 : 1
  upgrade.updateStatusFlag = report.successFlag
  upgrade.progress = report.value || null
  return report
}
