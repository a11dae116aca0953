import axios, { AxiosError, type AxiosRequestConfig } from 'axios'
import { configuration } from '@/configuration'
import { screenNumber } from './act'
import { connectionLost, loginAgain } from './feedback'
import { persistent } from './stored'

/** Which of a pair of cloud addresses holds the account: 1 or nothing is the first, any other value the second. */
export type Region = string | number | null | undefined

/** Which of its two addresses the dongle has: 1 is the second, any other value or nothing the first. */
export type AddressFlag = string | number | null | undefined

/** A list travels as its elements joined by ",", and a missing value as the text "null". */
export type FieldValue = string | number | boolean | null | undefined | readonly (string | number)[]
export type RequestFields = Readonly<Record<string, FieldValue>>

type Pair = readonly [string, string]
const ofRegion = ([first, second]: Pair, region: Region) => (String(region ?? 1) === '1' ? first : second)

/** Nothing, an empty text, the page of a gateway or an answer that breaks off: the service always has more to say. */
const isNoAnswer = (body: unknown) =>
  body === null || (typeof body === 'string' && (/^\s*(<|$)/.test(body) || breaksOff(body)))

/** What is whole has been parsed by now, but for a text in which a service has packed its answer. */
function breaksOff(text: string): boolean {
  if (!/^\s*[{[]/.test(text)) return false
  try {
    JSON.parse(text)
    return false
  } catch {
    return true
  }
}

/** `nothing` are the bodies with which this path says that there is nothing. */
export const cloudPost = <Reply>(region: Region, path: string, fields: RequestFields, nothing: unknown[] = []) =>
  send<Reply>(
    {
      ...post(ofRegion(configuration.cloudApiBases, region) + path, formBody(fields, encodeURIComponent)),
      headers: signedIn(),
      timeout: 10_000,
    },
    body => !nothing.includes(body) && isNoAnswer(body),
  )

export const cloudGet = <Reply>(region: Region, path: string, query: RequestFields) =>
  send<Reply>(
    { url: ofRegion(configuration.cloudApiBases, region) + path, params: query, headers: signedIn() },
    isNoAnswer,
  )

export const webHostAddress = (region: Region, path: string): string =>
  ofRegion(configuration.webHostBases, region) + path

export const webHostGet = <Reply>(region: Region, path: string, query: RequestFields) =>
  send<Reply>({ url: webHostAddress(region, path), params: query })

export const geocoderGet = <Reply>(query: RequestFields) =>
  send<Reply>({ url: configuration.geocoderAddress, params: query }, isNoAnswer)

/** The signal gives a request up, without a word to the user. */
export const donglePost = <Reply>(fields: RequestFields, address: AddressFlag, signal?: AbortSignal) =>
  dongleRequest<Reply>(fields, address, { timeout: 10_000, signal })

export const dongleLongPost = <Reply>(fields: RequestFields, address: AddressFlag, signal?: AbortSignal) =>
  dongleRequest<Reply>(fields, address, { timeout: 30_000, signal })

const dongleRequest = <Reply>(fields: RequestFields, address: AddressFlag, limits: AxiosRequestConfig) =>
  send<Reply>({ ...dongleForm(fields, address), ...limits })

/** Resolves when a dongle answers at this address, whatever it says. The user hears of no failure here. */
export const reachDongle = (address: AddressFlag, signal: AbortSignal): Promise<unknown> =>
  inTime(axios.request({ ...dongleForm({ optType: 'ReadRealTimeData' }, address), signal }), 10_000)

function dongleForm(fields: RequestFields, address: AddressFlag) {
  const [ownAccessPoint, secondNetwork] = configuration.dongleAddresses
  const url = String(address) === '1' ? secondNetwork : ownAccessPoint
  // The dongle doesn't decode values: JSON reaches it as it stands.
  return post(
    url,
    formBody(fields, value => value),
  )
}

// axios sends a text body untouched, as "application/x-www-form-urlencoded".
const post = (url: string, data: string) => ({ method: 'post', url, data })

const formBody = (fields: RequestFields, encodeValue: (value: string) => string) =>
  Object.entries(fields)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeValue(String(value ?? null))}`)
    .join('&')

function signedIn(): Record<string, string> {
  const tokenId = persistent.get('tokenId')
  return tokenId ? { tokenId } : {}
}

/** Resolves with the reply's body: parsed when it is JSON, else the text. What the caller refuses is a failure. */
async function send<Reply>(request: AxiosRequestConfig, refuses?: (body: unknown) => boolean): Promise<Reply> {
  const screen = screenNumber()
  const fail = (error: AxiosError) => reportFailure(error, screen)
  const reply = axios.request({ ...request, withCredentials: true })
  const { data } = await inTime(reply, request.timeout).catch(fail)
  if (refuses?.(data)) return fail(new AxiosError('No answer', AxiosError.ERR_BAD_RESPONSE))
  // A late reply can tell of a sign-in that the user has replaced meanwhile; one to a request without a token, of none.
  const tokenId = request.headers?.tokenId
  if (tokenId && tokenId === signedIn().tokenId && reportsExpiry(data)) {
    persistent.remove('role')
    loginAgain()
  }
  return data
}

/** On a phone the requests of the web view go out through the system, which doesn't hear of their time-outs. */
const inTime = <Reply>(reply: Promise<Reply>, milliseconds?: number) =>
  milliseconds === undefined
    ? reply
    : Promise.race([
        reply,
        new Promise<never>((_, reject) => {
          setTimeout(() => reject(new AxiosError('No reply in time', AxiosError.ETIMEDOUT)), milliseconds)
        }),
      ])

/** What a screen that was left had asked for is missed by nobody. */
function reportFailure({ message, code }: AxiosError, screen: number): never {
  if (code !== AxiosError.ERR_CANCELED && screen === screenNumber()) connectionLost()
  // Without the request: it holds passwords, and what no caller catches ends in the log.
  throw new AxiosError(message, code)
}

function reportsExpiry(body: unknown): boolean {
  if (typeof body !== 'object' || body === null) return false
  const { result, exception } = body as { result?: unknown; exception?: unknown }
  return result === 'tokenId不合法!登陆过期!' || result === 'tokenId不合法!' || exception === 'tokenId不合法!'
}
