/** These come without the dongle's password. Their data hold texts that people typed, and no field follows them. */
export const openKinds = ['cfgWiFi', 'ssidAndPwd', 'offpeakPeriod', 'OCPPServerAndChargerId']
const registerKinds = [
  'ReadRealTimeData',
  'ReadSetData',
  'setReg',
  'setRTC',
  'setNet',
  'SelfTestStart',
  'SelfTestRequest',
]

const itemFields =
  '\\w*Value\\d*|(?:Start|End)Time1_[HM]|wBackup_GridChargeFlag|wBackUp_Chr_\\w+|year|month|day|hour|minute'

function knownNames(kind: string) {
  if (registerKinds.includes(kind)) return 'optType|pwd|data|Data|Value'
  return kind === 'newParaSetting' ? 'optType|pwd|subOption|Value' : `optType|pwd|${itemFields}`
}

/** Values travel raw, so "&", "=" and "%" in them mean themselves: a field begins only where a known name stands. */
export function dongleFields(body: string): Record<string, string> {
  const kind = /(?:^|&)optType=([^&]*)/.exec(body)?.[1] ?? ''
  if (openKinds.includes(kind)) {
    const name = /(?:^|&)data=/i.exec(body)
    return { optType: kind, data: name ? body.slice(name.index + name[0].length) : '' }
  }
  const names = [...body.matchAll(new RegExp(`(?:^|&)(${knownNames(kind)})=`, 'g'))]
  return Object.fromEntries(
    names.map((name, index) => [name[1], body.slice(name.index + name[0].length, names[index + 1]?.index)]),
  )
}
