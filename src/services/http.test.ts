/*
 * Checks the transports by what reaches a real local server. A test sets `answer`, sends, and
 * reads the request back from `received`, which holds just the latest one, so requests whose
 * content matters are awaited one by one. The token and the role live in the real `persistent`
 * store, while the feedback module is mocked, so that reports to the user can be counted instead
 * of shown. Answer, store and counts start afresh before each test.
 */
import browserLog from 'node:console'
import { createServer, type IncomingMessage } from 'node:http'
import type { AddressInfo } from 'node:net'
import { inspect } from 'node:util'
import axios from 'axios'
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { leaveScreen } from './act'
import * as feedback from './feedback'
import { cloudGet, cloudPost, dongleLongPost, donglePost, geocoderGet, reachDongle, webHostGet } from './http'
import { persistent } from './stored'

// Vitest lifts this above the imports, so `http.ts` already gets the mocks when it loads.
vi.mock('./feedback', () => ({ connectionLost: vi.fn(), loginAgain: vi.fn(), showProgress: vi.fn() }))

let received: Pick<IncomingMessage, 'method' | 'url' | 'headers'> & { body: string }
let answer = { status: 200, body: '{}' }

// A real server on the page's own origin: it sees what leaves the phone, not what the client was told to send.
const server = createServer(async (request, response) => {
  let body = ''
  for await (const chunk of request) body += chunk
  received = { method: request.method, url: request.url, headers: request.headers, body }
  response.writeHead(answer.status).end(answer.body)
})

beforeAll(async () => {
  // Port 0 lets the system pick a free port. It is known once the server listens, so the page's
  // address can be set only after this.
  await new Promise<void>(listening => server.listen(0, '127.0.0.1', listening))
  const page = window as unknown as { happyDOM: { setURL(url: string): void } }
  page.happyDOM.setURL(`http://127.0.0.1:${(server.address() as AddressInfo).port}/`)
})
afterAll(() => server.close())

beforeEach(() => {
  // Browsers log what a server refuses.
  vi.spyOn(browserLog, 'error').mockReturnValue()
  answer = { status: 200, body: '{}' }
  persistent.clear()
  vi.clearAllMocks()
})

/**
 * The smallest valid call of each sender that goes through `send`; `reachDongle` bypasses it and
 * has its own test.
 */
const transports = {
  cloudPost: () => cloudPost(1, '/login/loginNew', {}),
  cloudGet: () => cloudGet(1, '/tsinverter/se', { siteId: 7 }),
  webHostGet: () => webHostGet(1, 'news/1.html', {}),
  geocoderGet: () => geocoderGet({ location: '1.5,2' }),
  donglePost: () => donglePost({}, 0),
  dongleLongPost: () => dongleLongPost({}, 0),
}

test('a form keeps its order; the cloud gets its values encoded, the dongle as they are', async () => {
  const fields = { text: 'a&b=c+d é', list: [23, 5], flag: true, unset: null, data: '{"num":1}' }
  await cloudPost(1, '/setting/paramSet', fields)
  expect(received).toMatchObject({
    method: 'POST',
    url: '/simulator/cloud/1/app_api//setting/paramSet',
    body: 'text=a%26b%3Dc%2Bd%20%C3%A9&list=23%2C5&flag=true&unset=null&data=%7B%22num%22%3A1%7D',
  })
  expect(received.headers['content-type']).toBe('application/x-www-form-urlencoded')

  // Unencoded, the list stays "23,5" where the cloud got "23%2C5", and the JSON keeps its quotes
  // and braces. The null address picks the dongle's first one.
  await donglePost(fields, null)
  expect(received).toMatchObject({
    method: 'POST',
    url: '/simulator/dongle/0/',
    body: 'text=a&b=c+d é&list=23,5&flag=true&unset=null&data={"num":1}',
  })
  expect(received.headers['content-type']).toBe('application/x-www-form-urlencoded')
})

// The numbers are those in the test addresses: the first of the cloud's pair carries 1, the first
// of the dongle's 0. A missing choice means the first of either pair, but an empty text is not
// missing: it differs from "1" and so picks the cloud's second address, 0.
test.each([
  { choice: 1, region: 1, address: 1 },
  { choice: '1', region: 1, address: 1 },
  { choice: null, region: 1, address: 0 },
  { choice: undefined, region: 1, address: 0 },
  { choice: 0, region: 0, address: 0 },
  { choice: '0', region: 0, address: 0 },
  { choice: '', region: 0, address: 0 },
])('$choice chooses region $region and address $address', async ({ choice, region, address }) => {
  await cloudPost(choice, '/a', {})
  expect(received.url).toBe(`/simulator/cloud/${region}/app_api//a`)
  await webHostGet(choice, 'news/1.html', {})
  expect(received.url).toBe(`/simulator/web/${region}/news/1.html`)
  await donglePost({}, choice)
  expect(received.url).toBe(`/simulator/dongle/${address}/`)
})

test('the token goes to the cloud only, and only once there is one', async () => {
  const carriesToken = async (send: () => Promise<unknown>) => {
    await send()
    // Node lists header names in lower case.
    return 'tokenid' in received.headers
  }
  expect(await carriesToken(transports.cloudPost)).toBe(false)

  persistent.set('tokenId', 'secret-token')
  const carriers: string[] = []
  for (const [name, send] of Object.entries(transports)) if (await carriesToken(send)) carriers.push(name)
  expect(carriers).toEqual(['cloudPost', 'cloudGet'])
})

// A text that doesn't parse as JSON arrives unchanged. The dongle's sender passes no check on the
// body, so the empty text and null get through here, where the cloud's would reject.
test.each([
  ['Y', 'Y'],
  ['', ''],
  ['<p>News</p>', '<p>News</p>'],
  ['[1,65535]', [1, 65535]],
  ['{"SN":"SC1"}', { SN: 'SC1' }],
  ['null', null],
])('the body %j arrives as %j', async (body, expected) => {
  answer.body = body
  expect(await donglePost({}, 0)).toEqual(expected)
})

// The texts are compared whole and per field: the longer one counts in `result` but not in
// `exception`, and a bare string has neither field.
test.each([
  [{ result: 'tokenId不合法!登陆过期!' }, true],
  [{ result: 'tokenId不合法!' }, true],
  [{ exception: 'tokenId不合法!' }, true],
  [{ exception: 'tokenId不合法!登陆过期!' }, false],
  ['tokenId不合法!', false],
])('%j reports an expired sign-in: %j', async (body, expired) => {
  persistent.set('tokenId', 'secret-token')
  persistent.set('role', 5)
  answer.body = JSON.stringify(body)
  // Even a reply that reports the expiry is handed to the caller.
  expect(await cloudPost(1, '/a', {})).toEqual(body)
  expect(persistent.get('role')).toBe(expired ? null : '5')
  expect(feedback.loginAgain).toHaveBeenCalledTimes(expired ? 1 : 0)
})

// Expiry is looked for only when the request itself carried a token: the first call has none to
// send, and the dongle's form never takes one along.
test('a dongle, or a service to which nobody has signed in, reports no expired sign-in', async () => {
  answer.body = '{"result":"tokenId不合法!"}'
  await cloudPost(1, '/a', {})
  persistent.set('tokenId', 'secret-token')
  await donglePost({}, 0)
  expect(feedback.loginAgain).not.toHaveBeenCalled()
})

test('a reply to a sign-in that was replaced meanwhile leaves the new one alone', async () => {
  persistent.set('tokenId', 'old')
  answer.body = '{"result":"tokenId不合法!"}'
  // The header is built during this call, so the request carries "old" although the store changes
  // before the reply is read.
  const reply = cloudPost(1, '/a', {})
  persistent.set('tokenId', 'new')
  persistent.set('role', 5)
  await reply
  expect(persistent.get('role')).toBe('5')
  expect(feedback.loginAgain).not.toHaveBeenCalled()
})

test.each([
  ['cloudPost', 10_000],
  ['donglePost', 10_000],
  ['dongleLongPost', 30_000],
] as const)('%s gives up after %i ms, also where the system sends the request', async (transport, limit) => {
  // A request that never settles leaves the timer in `inTime` as the one thing that can end the
  // wait.
  vi.spyOn(axios, 'request').mockReturnValueOnce(new Promise(() => undefined))
  // Must precede the call, which would otherwise set its time-out on the real clock.
  vi.useFakeTimers()
  const outcome = vi.fn()
  transports[transport]().catch(outcome)
  await vi.advanceTimersByTimeAsync(limit - 1)
  expect(outcome).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1)
  expect(outcome).toHaveBeenCalledOnce()
  expect(feedback.connectionLost).toHaveBeenCalledOnce()
  vi.useRealTimers()
})

test('a failure is shown and rejects, without the secrets of its request', async () => {
  persistent.set('tokenId', 'secret-token')
  answer = { status: 500, body: '{"success":true}' }
  const error = await cloudPost(1, '/login/loginNew', { password: 'secret-digest' }).catch(error => error)
  expect(error).toBeInstanceOf(Error)
  // Unlimited depth also searches nested objects: a request attached to the error would show both
  // the token header and the password field.
  expect(inspect(error, { depth: null })).not.toContain('secret')
  expect(feedback.connectionLost).toHaveBeenCalledOnce()
})

test('a search for the dongle that finds none is no failure yet', async () => {
  answer.status = 500
  // This search calls axios directly, so its rejection doesn't pass through `reportFailure`.
  await expect(reachDongle(0, new AbortController().signal)).rejects.toThrow()
  expect(feedback.connectionLost).not.toHaveBeenCalled()
})

test('of a failure that comes after its screen was left the next one says nothing', async () => {
  answer = { status: 500, body: '' }
  const request = donglePost({}, 0)
  // The request noted its screen number when it was sent; after this the numbers differ, so the
  // failure still rejects but isn't reported.
  leaveScreen()
  await expect(request).rejects.toThrow()
  expect(feedback.connectionLost).not.toHaveBeenCalled()
})

test('nothing, an empty text, a page of HTML and half an answer are failures of the cloud service', async () => {
  // The last body opens like JSON but lacks its closing brackets. It stays a text because axios
  // couldn't parse it, and a second attempt to parse it shows that it breaks off.
  for (const body of ['null', '', '<html><body>Bad gateway</body></html>', '{"result":[{"id":1}']) {
    answer.body = body
    await expect(cloudPost(1, '/a', {})).rejects.toThrow('No answer')
  }
  // One report for each body: the real `connectionLost` would stay silent after the first, the
  // mock counts them.
  expect(feedback.connectionLost).toHaveBeenCalledTimes(4)
  answer.body = 'null'
  expect(await cloudPost(1, '/a', {}, [null]), 'but where it means that there is no data').toBeNull()
})
