import type { IncomingMessage, ServerResponse } from 'node:http'
import { text } from 'node:stream/consumers'
import type { Connect, Plugin } from 'vite'
import { answerCloud } from './cloud/index.ts'
import { createWorld, type Region } from './world.ts'

const demo = `
  End user            owner@example.com      sunshine1
  Installer           installer@example.com  sunshine1
  Dongle password     admin
  Codes by e-mail     123456
  Inverter passwords  owner 1111, installer 2222, super level 3333
`

/** Answers under /simulator/ as the cloud service, the dongles and the phone do, in development and preview alike. */
export function simulator(): Plugin {
  return { name: 'simulator', configureServer: serve, configurePreviewServer: serve }
}

function serve(server: { middlewares: Connect.Server; printUrls(): void }) {
  let world = createWorld()
  server.middlewares.use('/simulator', async (request, response) => {
    const path = (request.url ?? '/').split('?', 1)[0] ?? '/'
    if (path === '/reset') {
      world = createWorld()
      return send(response, 200, 'Y')
    }
    const cloud = /^\/cloud\/([01])\/app_api\/(\/.*)$/.exec(path)
    if (!cloud) return send(response, 404, `The simulated world has nothing at ${path}`)
    const reply = answerCloud(
      cloud[2]!,
      await formFields(request),
      request.headers.tokenid as string | undefined,
      Number(cloud[1]) as Region,
      world,
    )
    if (reply === undefined) return send(response, 404, `The simulated cloud has no ${cloud[2]}`)
    send(response, 200, reply)
  })
  const { printUrls } = server
  server.printUrls = () => {
    printUrls()
    console.log(demo)
  }
}

const formFields = async (request: IncomingMessage) => Object.fromEntries(new URLSearchParams(await text(request)))

function send(response: ServerResponse, status: number, body: unknown) {
  response.statusCode = status
  response.setHeader('Content-Type', typeof body === 'string' ? 'text/plain; charset=utf-8' : 'application/json')
  response.end(typeof body === 'string' ? body : JSON.stringify(body))
}
