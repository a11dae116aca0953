import { spawnSync } from 'node:child_process'
import { cpSync, existsSync, mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { installPackages, root } from '../scripts/packages.mjs'
import { openOnAndroid } from './androidPhone'
import { expect, test } from './fixture'

// A second try needs the projects too.
test.describe.configure({ mode: 'serial' })

// The command works in a copy, where it neither finds nor leaves projects of the developer's own.
let copy: string
test.beforeAll(async () => {
  await installPackages()
  await installPackages(`${root}phone/`)
  copy = mkdtempSync(join(tmpdir(), 'phone-'))
  const left = ['.git', 'node_modules', 'dist', 'android', 'ios', 'phone', 'test-results']
  for (const name of readdirSync(root)) {
    if (!left.includes(name) && !name.endsWith('.local'))
      cpSync(join(root, name), join(copy, name), { recursive: true })
  }
  for (const name of ['node_modules', 'phone']) symlinkSync(join(root, name), join(copy, name), 'junction')
})
test.afterAll(() => rmSync(copy, { recursive: true }))

const service = {
  VITE_CLOUD_API_REGION_1: 'https://cloud.example.com/app_api/',
  VITE_CLOUD_API_REGION_0: 'https://cloud.example.com/app_api/',
  VITE_WEB_HOST_REGION_1: 'https://web.example.com/',
  VITE_WEB_HOST_REGION_0: 'https://web.example.com/',
  VITE_WEB_SOCKET_REGION_1: 'wss://live.example.com',
  VITE_WEB_SOCKET_REGION_0: 'wss://live.example.com',
  VITE_GEOCODER_ADDRESS: 'https://maps.example.com/geocoder/v2/',
  VITE_GEOCODER_ACCESS_KEY: 'key',
  VITE_DONGLE_ADDRESS: 'http://192.0.2.1/',
  VITE_DONGLE_SECOND_ADDRESS: 'http://198.51.100.7/',
  VITE_SUPER_LEVEL_ACCESS_CODE: '3333',
  VITE_COMMAND_GUARD_VALUE: '170',
  VITE_PCS_UNLOCK_VALUE: '21930',
}

function phone(settings: Partial<typeof service>) {
  const { status, stdout, stderr } = spawnSync(process.execPath, [join(copy, 'scripts/phone.mjs')], {
    env: { ...process.env, ...settings },
    encoding: 'utf8',
    timeout: 180_000,
  })
  return { succeeded: status === 0, said: stdout + stderr }
}

function makeProjects() {
  const { succeeded, said } = phone(service)
  expect(succeeded, said).toBe(true)
}

const read = (...path: string[]) => readFileSync(join(copy, ...path), 'utf8')

function change(file: string, before: RegExp, after: string) {
  expect(read(file)).toMatch(before)
  writeFileSync(join(copy, file), read(file).replace(before, after))
}

test('one command makes both projects, with what the app asks of a phone', () => {
  test.setTimeout(400_000)
  makeProjects()
  // Once more, as for a later build: nothing may come in twice, and what the developer has changed meanwhile counts.
  change('capacitor.config.json', /"appId": ".*"/, '"appId": "com.example.changed"')
  change('ios/App/Podfile', /15\.5/, '16.0')
  change('ios/App/App.xcodeproj/project.pbxproj', /15\.5/g, '16.0')
  makeProjects()

  const manifest = read('android/app/src/main/AndroidManifest.xml')
  const info = read('ios/App/App/Info.plist')
  for (const plugin of plugins()) {
    for (const use of plugin.uses) expect(info, plugin.name).toContain(`<key>${use}</key>`)
    for (const permission of plugin.permissions) {
      expect(`${manifest}${plugin.manifest}`, plugin.name).toContain(`"android.permission.${permission}"`)
    }
  }
  expect(manifest.match(/permission.CAMERA/g)).toHaveLength(1)

  const plainHttp = ['192.0.2.1', '198.51.100.7']
  const android = read('android/app/src/main/res/xml/network_security_config.xml')
  expect(android).toContain('<base-config cleartextTrafficPermitted="false" />')
  expect([...android.matchAll(/<domain .*?>(.*?)</g)].map(([, host]) => host)).toEqual(plainHttp)
  expect([...info.matchAll(/<key>(\S+)<\/key>\s*<dict>\s*<key>NSExceptionAllows/g)].map(([, host]) => host)).toEqual(
    plainHttp,
  )
  expect(info.match(/NSAllows\w+/g)).toEqual(['NSAllowsLocalNetworking'])

  expect(manifest).toContain('android:allowBackup="false"')
  expect(read('android/app/src/main/res/values/styles.xml')).not.toContain('DayNight')
  const { server } = JSON.parse(read('android/app/src/main/assets/capacitor.config.json'))
  expect(read('android/app/src/main/assets/public', server.errorPath)).toContain('Android System WebView')
  expect(read('ios/App/App/AppDelegate.swift').match(/isExcludedFromBackup = true/g)).toHaveLength(1)
  for (const capability of ['HotspotConfiguration', 'wifi-info']) {
    expect(read('ios/App/App/App.entitlements')).toContain(`networking.${capability}</key>\n\t<true/>`)
  }
  const project = read('ios/App/App.xcodeproj/project.pbxproj')
  expect(project).toContain('CODE_SIGN_ENTITLEMENTS = App/App.entitlements')
  expect(project).toContain('PRODUCT_BUNDLE_IDENTIFIER = com.example.changed')
  expect(read('android/app/build.gradle')).toContain('applicationId "com.example.changed"')
  // The pods refuse an earlier iOS than 15.5.
  expect(read('ios/App/Podfile')).toContain("platform :ios, '16.0'")
  expect(project).not.toContain('IPHONEOS_DEPLOYMENT_TARGET = 15')
})

test('on an Android phone the app signs in, and heeds the back key', async ({ page, address }) => {
  const app = join(copy, 'android/app/src/main/assets/public')
  const phone = await openOnAndroid(page, app, `${address}simulator/`)
  await page.getByPlaceholder('Conta de login').fill('owner@example.com')
  await page.getByPlaceholder('Senha').fill('sunshine1')
  await page.getByText('Lembrar a senha').click()
  await page.getByRole('button', { name: 'Entrar' }).click()
  await page.waitForURL('**/siteList')
  await expect.poll(() => [...phone.secrets.values()]).toEqual(['sunshine1'])

  await page.getByRole('button', { name: 'Casa Vila Mariana' }).click()
  await page.waitForURL('**/sitedetail')
  await phone.pressBackKey()
  await page.waitForURL('**/siteList')
  expect(phone.called).not.toContain('App.minimizeApp')
  await phone.pressBackKey()
  await expect.poll(() => phone.called).toContain('App.minimizeApp')
})

test('on an Android phone a silent inverter is told from a lost connection', async ({ page, address, request }) => {
  await request.post('/simulator/phone', { data: { network: 'Wifi_SWKR7M2015' } })
  await openOnAndroid(page, join(copy, 'android/app/src/main/assets/public'), `${address}simulator/`)
  await page.getByRole('button', { name: 'Local' }).click()
  await page.waitForURL('**/localin')
  await request.post('/simulator/faults', { data: { kind: 'nothing', times: 9, match: 'ReadRealTimeData' } })
  await page.getByRole('textbox', { name: 'Senha' }).fill('admin')
  await page.getByRole('button', { name: 'Entrar' }).click()
  await expect(page.getByText('O inversor não respondeu')).toBeVisible()
})

test('a build for a service refuses addresses without encryption, and numbers that are none', () => {
  const { succeeded, said } = phone({
    ...service,
    VITE_CLOUD_API_REGION_0: 'http://cloud.example.com/app_api/',
    VITE_WEB_SOCKET_REGION_1: 'ws://live.example.com',
    VITE_COMMAND_GUARD_VALUE: 'x7',
    VITE_SUPER_LEVEL_ACCESS_CODE: '',
  })
  expect(succeeded).toBe(false)
  expect(said.match(/VITE_\w+/g)).toEqual([
    'VITE_CLOUD_API_REGION_0',
    'VITE_WEB_SOCKET_REGION_1',
    'VITE_SUPER_LEVEL_ACCESS_CODE',
    'VITE_COMMAND_GUARD_VALUE',
  ])
})

/** The plugins in use: what each wants to be explained on iOS, what it asks for on Android, and what it declares itself. */
function plugins() {
  const { dependencies } = JSON.parse(read('package.json')) as { dependencies: Record<string, string> }
  const found = Object.keys(dependencies).flatMap(name => {
    const folder = join(root, 'node_modules', name)
    const sources = join(folder, 'android/src/main')
    if (name === '@capacitor/android' || !existsSync(sources)) return []
    const code = readdirSync(sources, { recursive: true, encoding: 'utf8' })
      .filter(file => /\.(java|kt)$/.test(file))
      .map(file => readFileSync(join(sources, file), 'utf8'))
      .join()
    return {
      name,
      uses: readFileSync(join(folder, 'README.md'), 'utf8').match(/NS\w+UsageDescription/g) ?? [],
      // Photos of other apps stay theirs.
      permissions: [...code.matchAll(/Manifest\.permission\.(\w+)/g)]
        .map(([, permission]) => permission!)
        .filter(permission => !/^(READ|WRITE)_(EXTERNAL|MEDIA)/.test(permission)),
      manifest: readFileSync(join(sources, 'AndroidManifest.xml'), 'utf8'),
    }
  })
  expect(found.length).toBeGreaterThan(5)
  return found
}
