import { readFileSync } from 'node:fs'
import { extname, join } from 'node:path'
import type { Page } from '@playwright/test'
import { root } from '../scripts/packages.mjs'

interface Call {
  callbackId: string
  pluginId: string
  methodName: string
  options: { prefixedKey?: string; data?: string; url?: string; headers?: Record<string, string> }
}

/** What an Android phone does for the app, with the names that its plugins have there. */
const functions = {
  App: ['addListener', 'minimizeApp'],
  CapacitorCookies: ['clearAllCookies'],
  CapacitorHttp: ['request'],
  Device: ['getInfo'],
  SecureStorage: ['internalGetItem', 'internalSetItem', 'internalRemoveItem'],
}

const types: Readonly<Record<string, string>> = {
  '.css': 'text/css',
  '.html': 'text/html',
  '.js': 'text/javascript',
  '.svg': 'image/svg+xml',
}

/** Opens the app that lies in the folder as an Android phone does, with requests going to the simulated world. */
export async function openOnAndroid(page: Page, folder: string, simulator: string) {
  const secrets = new Map<string, string>()
  const called: string[] = []
  let backKey = ''

  async function carryOut({ methodName, options: { prefixedKey = '', data = '', url = '', headers } }: Call) {
    if (methodName === 'internalGetItem') return { data: secrets.get(prefixedKey) ?? null }
    if (methodName === 'internalSetItem') secrets.set(prefixedKey, data)
    if (methodName !== 'request') return {}
    const { protocol, pathname } = new URL(url)
    // Only a dongle speaks plain HTTP.
    const door = protocol === 'http:' ? 'dongle/0/' : `cloud/1${pathname}`
    const reply = await fetch(simulator + door, { method: 'POST', body: data, headers })
    const type = reply.headers.get('Content-Type') ?? ''
    const isJson = type === 'application/json'
    return {
      data: await (isJson ? reply.json() : reply.text()),
      status: reply.status,
      headers: { 'Content-Type': type },
      url,
    }
  }

  await page.exposeFunction('callPhone', async (text: string) => {
    const call: Call = JSON.parse(text)
    called.push(`${call.pluginId}.${call.methodName}`)
    if (call.methodName === 'addListener') backKey = call.callbackId
    else await answer(call.callbackId, await carryOut(call))
  })
  const answer = (callbackId: string, data: object) =>
    page.evaluate(result => Reflect.get(window, 'Capacitor').fromNative(result), { callbackId, data, success: true })

  const plugins = Object.entries(functions).map(([name, methods]) => ({
    name,
    methods: methods.map(method => ({ name: method, rtype: method === 'addListener' ? 'callback' : 'promise' })),
  }))
  await page.addInitScript(`
    addEventListener('securitypolicyviolation', event => { throw new Error('Blocked: ' + event.blockedURI) })
    WEBVIEW_SERVER_URL = location.origin
    androidBridge = { postMessage: callPhone }
    CapacitorHttpAndroidInterface = { isEnabled: () => true }
    Capacitor = { Plugins: {}, PluginHeaders: ${JSON.stringify(plugins)} }
    ${readFileSync(`${root}node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js`, 'utf8')}`)
  await page.route('https://localhost/**', route => {
    const { pathname } = new URL(route.request().url())
    const file = join(folder, pathname === '/' ? 'index.html' : pathname)
    return route.fulfill({ body: readFileSync(file), contentType: types[extname(file)] })
  })
  await page.goto('https://localhost/')

  return {
    secrets,
    called,
    pressBackKey: async () => answer(backKey, { canGoBack: await page.evaluate(() => history.state.back !== null) }),
  }
}
