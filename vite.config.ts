import { execFileSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import components from 'unplugin-vue-components/vite'
import { loadEnv, type Plugin } from 'vite'
import { defineConfig } from 'vitest/config'
import { simulator } from './simulator/plugin.ts'

const root = fileURLToPath(new URL('.', import.meta.url))

/** From version 25 on Node.js has a `localStorage` of its own, which keeps out the simulated browser's. */
const withoutStorage = 'localStorage' in globalThis ? ['--no-experimental-webstorage'] : []

export default defineConfig(({ command, mode }) => {
  // Whatever the machine's own setting is.
  process.env.NODE_ENV = command === 'build' ? 'production' : mode
  if (mode === 'service') requireServiceSettings()
  return {
    base: './',
    // Every component has its logic in setup().
    define: { __VUE_OPTIONS_API__: false },
    resolve: { alias: { '@': `${root}src` } },
    // The control kit's parts come in while pages load; prepared beforehand, they don't make the page start over.
    optimizeDeps: { include: ['vant/es', ...controlStyles()] },
    plugins: [
      vue(),
      components({ dts: false, dirs: [], resolvers: [VantResolver()] }),
      iconFont(),
      securityPolicy(mode),
      signInAtOnce(),
      simulator(),
    ],
    // The charts' library is the largest part, and loads with the first chart.
    build: {
      // The oldest iOS that the phone project allows, and the oldest Android web view of capacitor.config.json.
      target: ['ios15.5', 'chrome111'],
      chunkSizeWarningLimit: 700,
      // Those who wrote the libraries want to be named wherever they go.
      license: { fileName: 'licenses.md' },
      rolldownOptions: { output: { postBanner: compileHint, codeSplitting: { groups: fewFiles } } },
    },
    test: {
      include: ['src/**/*.test.ts', 'simulator/**/*.test.ts'],
      environment: 'happy-dom',
      execArgv: withoutStorage,
      setupFiles: 'scripts/failOnWarning.mjs',
      // Slow isn't wrong: the machine may be busy.
      testTimeout: 60_000,
      hookTimeout: 60_000,
      // The control kit imports its style sheets, which Node can't.
      server: { deps: { inline: ['vant'] } },
    },
  }
})

/**
 * On a phone every file takes its way through the native layer. So the app comes in few: what the start needs, with the
 * sign-in; the two screens on which a remembered user starts, each with all it needs; the paths of the settings; what all
 * other screens share; and then one for each folder of screens and each inverter family, with another for what hybrids
 * share. Texts and large libraries stay apart and load when they are wanted.
 */
const fewFiles = [
  { name: 'start', tags: ['$initial' as const], priority: 4 },
  { name: 'siteList', test: /SiteList\.vue/, priority: 3 },
  { name: 'portal', test: /Portal(Shell|Home)\.vue/, priority: 3 },
  { name: 'paths', test: /[\\/]settings[\\/](pages|menu[\\/]levels)\.ts/, priority: 3 },
  { name: 'controls', test: /[\\/](src[\\/](ui|navigation|services|device)|vant)[\\/](?!.*drawChart)/, priority: 2 },
  { name: 'settings', test: /[\\/]settings[\\/](?!families[\\/]\w+[\\/])/, priority: 2 },
  { name: 'hybrids', test: /[\\/]families[\\/]hybrids[\\/]/, priority: 2 },
  { name: folderOf, debugName: 'folders', test: /\.(ts|vue)\b/, priority: 1 },
]

function folderOf(module: string): string | null {
  const [, folder, family] = /[\\/]src[\\/](\w+)[\\/](?:families[\\/](\w+)[\\/])?/.exec(module) ?? []
  return folder === 'messages' || /drawChart|node_modules/.test(module) ? null : (family ?? folder ?? null)
}

/**
 * The first chart runs most of its library at once. Browsers that know this hint compile it while it downloads, and not
 * function by function while the screen waits.
 */
const compileHint = ({ name }: { name: string }) => (name === 'drawChart' ? '//# allFunctionsCalledOnLoad' : '')

function controlStyles() {
  const controls = `${root}node_modules/vant/es`
  return readdirSync(controls)
    .filter(control => existsSync(`${controls}/${control}/style/index.mjs`))
    .map(control => `vant/es/${control}/style/index`)
}

function requireServiceSettings() {
  const needed = readFileSync(`${root}.env.service.example`, 'utf8').match(/^VITE_\w+/gm) ?? []
  const settings = loadEnv('service', root)
  const problems = needed.flatMap(name => {
    const [, form, description] = settingForms.find(([names]) => names.test(name)) ?? [name, /./, 'something']
    return form.test(settings[name] ?? '') ? [] : [`  ${name} has to be ${description}`]
  })
  if (problems.length) throw new Error(['Settings, see .env.service.example:', ...problems].join('\n'))
}

/** Only the dongle, in a network of its own, speaks plain HTTP. */
const settingForms: readonly [names: RegExp, form: RegExp, description: string][] = [
  [/API|WEB_HOST|GEOCODER_ADDRESS/, /^https:\/\/[^/]+\/(.+\/)?$/, 'an address from "https://" to "/"'],
  [/WEB_SOCKET/, /^wss:\/\/[^/]/, 'an address with "wss://"'],
  [/DONGLE/, /^http:\/\/\d+(\.\d+){3}(:\d+)?(\/|$)/, 'an address such as "http://192.168.10.1/"'],
  [/VALUE/, /^\d+$/, 'a whole number'],
]

/**
 * What a build may load and whom it may ask, should a text from outside ever become part of a page. The development
 * server runs scripts of its own. A simulated service lies under the app's address.
 */
function securityPolicy(mode: string): Plugin {
  const service = mode === 'service' ? Object.entries(loadEnv(mode, root)) : []
  const hosts = (names: RegExp) => {
    const settings = service.filter(([name, setting]) => names.test(name) && URL.canParse(setting))
    return [...new Set(settings.map(([, address]) => new URL(address).origin))].join(' ')
  }
  const webHosts = hosts(/WEB_HOST/)
  const content = [
    "default-src 'self'",
    `connect-src 'self' ${hosts(/./)}`,
    // The control kit and the charts write styles into elements. Pages of the web host bring their own.
    `style-src 'self' 'unsafe-inline' ${webHosts}`,
    `font-src 'self' ${webHosts}`,
    // They show pictures and films from anywhere.
    "img-src 'self' https: data: blob:",
    "media-src 'self' https:",
    "frame-src 'none'",
    "form-action 'none'",
    "object-src 'none'",
  ].join('; ')
  return {
    name: 'security-policy',
    apply: 'build',
    transformIndexHtml: page => {
      const scripts = [...page.matchAll(/<script>(.*?)<\/script>/gs)].map(([, code = '']) => `'sha256-${hash(code)}'`)
      const attrs = {
        'http-equiv': 'Content-Security-Policy',
        content: `${content}; script-src 'self' ${scripts.join(' ')}`,
      }
      return [{ tag: 'meta', attrs, injectTo: 'head-prepend' }]
    },
  }
}

const hash = (text: string) => createHash('sha256').update(text).digest('base64')

/**
 * The control kit holds its icon font in a style sheet. As a file of its own it doesn't delay the first screen. The
 * copy on a foreign host, for browsers older than this app supports, goes.
 */
function iconFont(): Plugin {
  return {
    name: 'icon-font',
    apply: 'build',
    generateBundle(_, bundle) {
      for (const file of Object.values(bundle)) {
        if (file.type !== 'asset' || !file.fileName.endsWith('.css')) continue
        const styles = String(file.source).replace(/,\s*url\(["']?\/\/[^)]+\)\s*format\(["']?woff["']?\)/g, '')
        file.source = styles.replace(/data:font\/woff2[^,]*,([\w+/=]+)/g, (_, font: string) => {
          const reference = this.emitFile({ type: 'asset', name: 'icons.woff2', source: Buffer.from(font, 'base64') })
          return this.getFileName(reference).replace(/^.*\//, '')
        })
      }
    },
  }
}

/** A build has the sign-in in its page, where it shows while the app loads. */
function signInAtOnce(): Plugin {
  return {
    name: 'sign-in-at-once',
    apply: 'build',
    writeBundle({ dir }) {
      execFileSync(process.execPath, [...withoutStorage, `${root}scripts/drawSignIn.mjs`, dir!])
    },
  }
}
