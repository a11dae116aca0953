import { answerCloud, expired } from './cloud/index.ts'
import { answerDongle } from './dongle/index.ts'
import { type Fault, isFault, nextFault } from './faults.ts'
import { answerLive } from './live.ts'
import { controls } from './page.ts'
import { changePhone } from './phone.ts'
import { answerRadio, devicesNearby, inverterAt } from './radio.ts'
import { webPage } from './webHost.ts'
import { createWorld, type Region } from './world.ts'

export interface Request {
  method: string
  /** From /simulator on, without the query. */
  path: string
  query: string
  body: string
  tokenId?: string
}

/** A text is sent as text, anything else as JSON. */
export interface Reply {
  status?: number
  body: unknown
}

/** Nobody says anything, or nobody is there. */
export type NoReply = 'silence' | 'unreachable'

/** One world and its doors. Each door answers the paths that begin with its name. */
export function openWorld() {
  let world = createWorld()
  let faults: Fault[] = []

  const doors: Record<string, (path: string, request: Request) => Reply | NoReply> = {
    'cloud/': (path, { query, body, tokenId }) => {
      const [, region, endpoint = ''] = /^([01])\/app_api\/(.*)$/.exec(path) ?? []
      const fault = nextFault(faults, `${path} ${body}`)
      if (fault) return failure(fault, { success: false, exception: '1', result: null })
      const fields = Object.fromEntries(new URLSearchParams(`${query}&${body}`))
      const reply = answerCloud(endpoint, fields, tokenId, Number(region) as Region, world)
      return reply === undefined ? notFound(`The cloud service has no ${endpoint}`) : { body: reply }
    },

    'dongle/': (path, { body }) => {
      const fault = nextFault(faults, `${path} ${body}`)
      if (fault) return failure(fault, 'N')
      const reply = answerDongle(world, path === '1/' ? 1 : 0, body)
      return reply === undefined ? 'unreachable' : { body: reply }
    },

    'web/': (path, { query }) => {
      const fault = nextFault(faults, `${path} ${query}`)
      return fault ? failure(fault, '') : { body: webPage(path) }
    },

    'live/': (path, { body }) => {
      const fault = nextFault(faults, `${path} ${body}`)
      if (fault) return failure(fault, null)
      const reply = answerLive(world, path, body)
      return reply === undefined ? notFound('The service knows no such account or site') : { body: reply }
    },

    /** Knows Chinese addresses only. */
    'geocoder/v2/': (_, { query }) => {
      const location = new URLSearchParams(query).get('location') ?? ''
      const [latitude = 0, longitude = 0] = location.split(',').map(Number)
      const isInChina = latitude > 18 && latitude < 54 && longitude > 73 && longitude < 135
      const place = { province: '北京市', city: '北京市', district: '朝阳区', street: '建国门外大街' }
      return { body: { result: isInChina ? { addressComponent: place } : {} } }
    },

    /** GET tells the phone's state, POST changes it: `{ "network": "Wifi_SWKR7M2015" }`. */
    phone: (_, { method, body }) => {
      if (method === 'POST' && !changePhone(world, JSON.parse(body))) return notFound('No such network in reach')
      return { body: world.phone }
    },

    /** GET tells what is in reach; POST connects to a device, or sends it a message. */
    radio: (_, { method, body }) => {
      if (method === 'GET') return { body: devicesNearby() }
      const { device: address, message } = JSON.parse(body)
      const device = inverterAt(world, address)
      if (!device) return notFound('It lets nobody connect')
      return message ? answerRadio(world, faults, device, Buffer.from(message, 'hex')) : { body: 'Y' }
    },

    writes: () => ({ body: world.writes }),

    /** POST adds a fault, see faults.ts: `{ "kind": "refusal", "match": "paramSet" }`. */
    faults: (_, { method, body }) => {
      const fault = method === 'POST' && JSON.parse(body)
      if (fault && !isFault(fault)) return { status: 400, body: 'No such kind of fault' }
      if (fault) faults.push(fault)
      return { body: faults }
    },

    reset: () => {
      world = createWorld()
      faults = []
      return { body: 'Y' }
    },
  }

  return (request: Request): Reply | NoReply => {
    const path = request.path.slice(1)
    if (path === '') return { body: controls(world) }
    const name = Object.keys(doors).find(door => (door.endsWith('/') ? path.startsWith(door) : path === door))
    return name ? doors[name]!(path.slice(name.length), request) : notFound(`Nothing answers at ${request.path}`)
  }
}

const notFound = (body: string): Reply => ({ status: 404, body })

function failure(fault: Fault['kind'], refusal: unknown): Reply | NoReply {
  if (fault === 'silence') return fault
  const replies: Record<typeof fault, Reply> = {
    refusal: { body: refusal },
    expired: { body: expired },
    text: { body: '<html><body>Bad gateway</body></html>' },
    nothing: { body: null },
    status: { status: 500, body: 'Internal error' },
    cut: { body: '{"success":true,"result":[12' },
  }
  return replies[fault]
}
