import { t } from '@/messages'
import type { InverterUpgradeRow } from '@/services/api'
import { ifNull } from '@/services/filters'
import type { Code } from '@/services/replies'
import { isOne } from '@/services/replies'
import { perLaunch } from '@/services/stored'
import { askVersions, choices, classes, lastState, mayUpgrade, orderVersion, type Upgrade } from './upgrade'

/** Classes of equipment. */
const [arm, dsp, battery] = ['2', '3', '4']

export function inverterUpgrade(row: InverterUpgradeRow): Upgrade {
  const disabled = perLaunch.get('userTypeRole') !== 'test'
  return {
    list: mayUpgrade() ? '/agentHome/inverterUp' : '/agentHome/inverter',
    identity: [
      ['SN', ifNull(row.deviceSN)],
      ['RegistrationNo', ifNull(row.wifiSN)],
      ['Module Version', ifNull(row.wifiVersion)],
      ['ARM Version', ifNull(row.armVersion)],
      ['DSP Version', ifNull(row.inverterVersion)],
      ['BMS Version', ifNull(row.batteryMasterVer)],
      ['BI Version', ifNull(row.biVersion)],
    ],
    lastState: () => lastState(row),
    dictionaries: ['DEVICE_CLASSIFY', 'BATTERY_BRAND', 'DL_INTEVER_STATUS'],
    moreDictionaries: ({ BATTERY_BRAND }) => choices(BATTERY_BRAND).map(({ value }) => `BATTERY_VERSION_${value}`),

    questions(dictionaries, [equipment, brand]) {
      const first = classes(choices(dictionaries.DEVICE_CLASSIFY))
      if (String(equipment?.value) !== battery) return [first]
      const modules = dictionaries[`BATTERY_VERSION_${brand?.value}`]
      return [
        first,
        { title: 'Battery Manufacturer', options: choices(dictionaries.BATTERY_BRAND), disabled },
        { title: 'Module', options: choices(modules), disabled },
      ]
    },

    versions: ([equipment, brand, module]) =>
      askVersions({
        wifiSN: row.wifiSN,
        type: equipment?.value,
        // The service keeps the firmware of all three types of this family under the first.
        inverterType: ['11', '12'].includes(String(row.inverterType)) ? 10 : row.inverterType,
        brand: brand?.value ?? '',
        scope: module?.value ?? '',
      }),

    refusal(answers) {
      const equipment = String(answers[0]?.value)
      const isPimbrelDsp = String(row.inverterType) === '4' && equipment === dsp
      if (isPimbrelDsp && !canFollow(row.inverterVersion, answers.at(-1)?.text)) return t('wifi.arrUploadMsg')
      const isBlocked = isOne(row.blockFlag) && equipment === arm
      return isBlocked ? t('upgrade.flag') + row.wifiSN : undefined
    },

    order: answers => orderVersion(row.wifiSN, answers),
  }
}

const seriesOf = (version: Code | null | undefined) => Number(/^\d+/.exec(String(version))?.[0])

/** Versions 1 and 3 can follow each other, and never a version 2 or the other way round. */
function canFollow(present: Code | null | undefined, next: string | undefined): boolean {
  const isOdd = (series: number) => series === 1 || series === 3
  if (isOdd(seriesOf(present))) return isOdd(seriesOf(next))
  return seriesOf(present) !== 2 || !isOdd(seriesOf(next))
}
