import type { ServerResponse } from 'node:http'
import { text } from 'node:stream/consumers'
import type { Plugin, PreviewServer, ViteDevServer } from 'vite'
import { type NoReply, openWorld, type Reply } from './doors.ts'
import { pushLive } from './live.ts'
import { demoPassword, donglePassword, emailedCode, newDongles } from './world.ts'

/** Answers under /simulator/ as the cloud service, the dongles and the phone do, in development and preview alike. */
export function simulator(): Plugin {
  return {
    name: 'simulator',
    configureServer: serve,
    configurePreviewServer: serve,
    transformIndexHtml: (_, { server }) => (server ? [mouseAsFinger] : []),
  }
}

/** The control kit's wheels and lists heed fingers alone: at a desk the mouse is one. */
const mouseAsFinger = {
  tag: 'script',
  attrs: { type: 'module', src: '/node_modules/@vant/touch-emulator/dist/index.mjs' },
}

function serve(server: ViteDevServer | PreviewServer) {
  const answer = openWorld()
  server.middlewares.use('/simulator', async (request, response, next) => {
    try {
      const [path = '/', query = ''] = (request.url ?? '/').split('?')
      const body = await text(request)
      const tokenId = request.headers.tokenid?.toString()
      send(response, answer({ method: request.method ?? 'GET', path, query, body, tokenId }))
    } catch (error) {
      const unreadable = error instanceof SyntaxError || error instanceof URIError
      if (unreadable) send(response, { status: 400, body: "The request's JSON or address can't be read" })
      else next(error)
    }
  })

  pushLive(server, answer)

  const { printUrls } = server
  server.printUrls = () => {
    printUrls.call(server)
    console.log(demo(server.resolvedUrls?.local[0] ?? '/'))
  }
}

function send(response: ServerResponse, reply: Reply | NoReply) {
  if (reply === 'silence') return
  if (reply === 'unreachable') return response.destroy()
  const isText = typeof reply.body === 'string'
  response.statusCode = reply.status ?? 200
  response.setHeader('Content-Type', isText ? 'text/html; charset=utf-8' : 'application/json')
  response.end(isText ? reply.body : JSON.stringify(reply.body))
}

const demo = (address: string) => `
  End user            owner@example.com      ${demoPassword}
  Installer           installer@example.com  ${demoPassword}
  without upgrades    dealer@example.com     ${demoPassword}
  Dongle password     ${donglePassword}
  Codes by e-mail     ${emailedCode}
  New dongles         ${newDongles.join(', ')}
  Inverter passwords  owner 1111, installer 2222, super level 3333

  To reach the installer's portal, sign in with "Lembrar a senha" ticked, then open ${address} again.
  Join a dongle's Wi-Fi, or see what devices were told: ${address}simulator/
`
