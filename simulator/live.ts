import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import type { PreviewServer, ViteDevServer } from 'vite'
import { WebSocketServer } from 'ws'
import { livePower } from './cloud/overview.ts'
import type { NoReply, Reply, Request } from './doors.ts'
import type { World } from './world.ts'

const pushInterval = 5_000
const prefix = '/simulator'

/**
 * What the service says to who asks at /websocket/ with the name of an account and a connection's own 32 digits: at first
 * whether it may connect, and then, to the subscription it sends, the present powers.
 */
export function answerLive(world: World, path: string, subscription: string): unknown {
  const [, name = ''] = /^[01]\/websocket\/([^/]+)[\da-f]{32}$/.exec(path) ?? []
  if (!world.accounts.some(({ userName }) => userName === decodeURIComponent(name))) return undefined
  if (!subscription) return 'Y'
  const { type, data } = JSON.parse(subscription)
  const site = world.sites.find(({ ids }) => String(ids) === data?.siteId)
  return type === 1 && site && Array.isArray(data.devs) ? { type: 2, tsVo: livePower(world, site) } : undefined
}

/** Pushes to every subscriber for as long as it is connected. */
export function pushLive(server: ViteDevServer | PreviewServer, answer: (request: Request) => Reply | NoReply) {
  const sockets = new WebSocketServer({ noServer: true })
  server.httpServer?.on('upgrade', (request: IncomingMessage, socket: Duplex, head: Buffer) => {
    const url = request.url ?? ''
    if (!url.startsWith(`${prefix}/live/`)) return
    const ask = (body: string) => {
      try {
        return answer({ method: 'GET', path: url.slice(prefix.length), query: '', body })
      } catch {
        return 'unreachable'
      }
    }

    const welcome = ask('')
    if (typeof welcome === 'string' || welcome.status) return socket.destroy()
    sockets.handleUpgrade(request, socket, head, connection => {
      // It closes by itself; unheard, the error would end the server.
      connection.on('error', () => {})
      connection.once('message', subscription => {
        const push = () => {
          const reply = ask(String(subscription))
          if (typeof reply !== 'string') connection.send(JSON.stringify(reply.body))
        }
        push()
        const timer = setInterval(push, pushInterval)
        connection.once('close', () => clearInterval(timer))
      })
    })
  })
}
