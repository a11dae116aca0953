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

/** How the service tells of a hub: 2 waits, 5 downloads, 0 has ended well and 1 badly. */
export function hubState({ updateFlag, updateStatusFlag, progress }: Upgrade) {
  if (updateStatusFlag === 2) return { updateFlag: 5, progress }
  const ended = updateStatusFlag === 1 ? 0 : 1
  return { updateFlag: updateFlag === 1 && updateStatusFlag === null ? 2 : ended, progress: null }
}
