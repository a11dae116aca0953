import { type Fields, post } from './endpoint'
import { type AddressFlag, cloudPost, dongleLongPost, donglePost, type Region, type RequestFields } from './http'
import type { Code, Codes, DictEntry, Figures, Result, Success, Texts } from './replies'

/** A device's settings block: unsigned 16-bit words. A word's index is not the register that a write uses. */
export type SettingsImage = number[]

/** Both load relays of one inverter. */
export type RelayLive = Codes<`relay${1 | 2}${'Status' | 'answer'}`> & Figures<`relay${1 | 2}${'Power' | 'Energy'}`>

export type RealTimeReply = Texts<'SN' | 'sn' | 'OCPPServer' | 'OCPPChargerId'> & {
  /**
   * 1: inverter type; 9: transport type; 10, 11: module type and work mode of the dongle.
   * 2, 4, 6: serial, DSP and ARM version in the register protocol; 3, 5, 7: the same in the older one.
   */
  Information: Code[]
  Data: number[]
  /** `ErrorCode` joins the numbers of the active faults by ",". */
  Error?: Texts<'ErrorCode'> | null
}

/** Word 0 of `data` is the step reached. */
export interface SelfTestBlock {
  data: number[]
}

/** A flag is 1 once the dongle has got that far. */
export interface WifiCheckStatus {
  data: Codes<'Inverter' | 'router' | 'mqtt'>
}

/** What the dongle answers to the kinds that read; to any other it answers a text, see `accepted`. */
interface DongleReplies {
  ReadRealTimeData: RealTimeReply | string | null
  ReadSetData: SettingsImage | string | null
  SelfTestRequest: SelfTestBlock | string | null
  ssidAndPwd: string | WifiCheckStatus
}
type DongleReply<Kind extends string> = Kind extends keyof DongleReplies ? DongleReplies[Kind] : string

/** A dongle request: its kind, the dongle's password for all but a few kinds, and the payload. */
export type LocalRequest<Kind extends string = string> = { optType: Kind; pwd?: string } & RequestFields

type Device = 'tokenId' | 'sn' | 'inverterSn' | 'deviceType?'

/** Reads and writes settings, through the cloud service or on the dongle itself. */
export const SETAPI = {
  /** `result` is the JSON text of the older protocol's settings list. */
  setGetData: post<Device, Success<string>>('/setting/paramInit'),
  /** The older protocol names the fields of each item by itself. */
  setInvMachine: (region: Region, write: Fields<'optType' | Device> & RequestFields) =>
    cloudPost<Success>(region, '/setting/paramSet', write),
  /** The names of the grid codes; a name's position is its code. */
  setSafety: post<'inverterType', Success<string[]>>('/setting/querySafetyRule'),
  setRfRevealData: post<'tokenId' | 'sn' | 'wifiSn', Result<RelayLive>>('/inverter/getRealtimeInfo.do'),
  /** The grid codes of a dictionary: `code` is the name, `value` the code. */
  setSafetyHybrid: post<'dictCode', Result<DictEntry[] | string>>('/setting/getDictionary'),
  /** Anything but a list of words is no answer of the device. */
  setGetDataPT: post<Device, Result<SettingsImage | string>>('/settingnew/paramInit'),
  setInvMachinePT: post<'optType' | Device | 'num?' | 'Data?' | 'YMDHMS?' | 'IP?' | 'GW?' | 'SU?', Success>(
    '/settingnew/paramSet',
  ),
  getTestResult: post<string, unknown>('/italytest/getTestResult'),

  LocalIn: <Kind extends string>(request: LocalRequest<Kind>, address: AddressFlag, signal?: AbortSignal) =>
    donglePost<DongleReply<Kind>>(request, address, signal),
  /** For the kinds that keep the dongle busy: waits 30 s in place of 10. */
  SafetyTest: <Kind extends string>(request: LocalRequest<Kind>, address: AddressFlag, signal?: AbortSignal) =>
    dongleLongPost<DongleReply<Kind>>(request, address, signal),
}

/** Whether the dongle took a write, a command or a password. */
export const accepted = (reply: unknown) => typeof reply === 'string' && reply.startsWith('Y')
