import { spawnSync } from 'node:child_process'
import { copyFileSync, existsSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, relative } from 'node:path'
import { installPackages, root } from './packages.mjs'

const tools = `${root}phone/node_modules/`

await installPackages()
await installPackages(`${root}phone/`)
run('Build for the service', `${root}scripts/build.mjs`, ['--service'])
copyFileSync(`${root}phone/outdated.html`, `${root}dist/outdated.html`)

for (const platform of ['android', 'ios']) {
  // The plugin that reads codes comes only as a pod. Pods come with "sync", when the project is ready for them.
  const options = platform === 'ios' ? ['--packagemanager', 'CocoaPods'] : []
  const withoutPods = { CAPACITOR_COCOAPODS_PATH: 'true' }
  if (!existsSync(`${root}${platform}`)) capacitor(['add', platform, ...options], withoutPods)
}
prepareIos()
await applySettings()
capacitor(['sync'])
drawIcons()

const iosStep = existsSync(`${root}ios/App/Pods`)
  ? 'The iOS project is ready: open ios/App/App.xcworkspace in Xcode, and run the app.'
  : 'The iOS project still lacks its plugins: run this command once more on a Mac with CocoaPods.'
console.log(`
The Android project is ready: open android/ in Android Studio, and run the app.
${iosStep}`)

function run(title, program, args, env = {}) {
  console.log(`\n${title}`)
  const { status } = spawnSync(nodeForTools(), [program, ...args], {
    cwd: root,
    stdio: ['ignore', 'inherit', 'inherit'],
    env: { ...process.env, ...env },
  })
  if (status !== 0) process.exit(1)
}

/** Capacitor's tools want Node.js 22. */
function nodeForTools() {
  if (Number.parseInt(process.versions.node, 10) >= 22) return process.execPath
  // Only this machine's gets installed. Not every npm puts it among the programs in .bin.
  const own = readdirSync(tools).find(name => /^node-.*(darwin|linux|win)-/.test(name))
  return `${tools}${own}/bin/node`
}

function capacitor(args, env) {
  run(`Capacitor: ${args.slice(0, 2).join(' ')}`, `${tools}@capacitor/cli/bin/capacitor`, args, env)
}

/** Puts in what phone/settings.yaml says. */
async function applySettings() {
  const { loadEnv } = await import('vite')
  const service = loadEnv('service', root)
  const { appName } = readJson('capacitor.config.json')
  const { version } = readJson('package.json')
  const [major, minor, patch] = version.split('.').map(Number)
  const buildNumber = String((major * 100 + minor) * 100 + patch)
  // The tool would want Java for these two.
  const gradle = `${root}android/app/build.gradle`
  const build = readFileSync(gradle, 'utf8')
    .replace(/versionCode .*/, `versionCode ${buildNumber}`)
    .replace(/versionName .*/, `versionName "${version}"`)
  writeFileSync(gradle, build)
  run('Permissions and settings', `${tools}@trapezedev/configure/bin/trapeze`, ['run', 'phone/settings.yaml', '-y'], {
    APP_NAME: appName,
    VERSION: version,
    BUILD_NUMBER: buildNumber,
    DONGLE_HOST: new URL(service.VITE_DONGLE_ADDRESS).hostname,
    DONGLE_SECOND_HOST: new URL(service.VITE_DONGLE_SECOND_ADDRESS).hostname,
  })
}

/** What no setting says. */
function prepareIos() {
  replaceIn('ios/App/Podfile', "platform :ios, '15.0'", "platform :ios, '15.5'")
  // The app's data hold a sign-in. Android leaves them out of its backups by a setting.
  replaceIn(
    'ios/App/App/AppDelegate.swift',
    '        // Override point for customization after application launch.\n',
    `        var data = FileManager.default.urls(for: .libraryDirectory, in: .userDomainMask)[0]
        var values = URLResourceValues()
        values.isExcludedFromBackup = true
        try? data.setResourceValues(values)
`,
  )
}

function replaceIn(name, before, after) {
  const text = readFileSync(`${root}${name}`, 'utf8')
  if (text.includes(after)) return
  if (!text.includes(before)) throw new Error(`${name} isn't as expected. Put into it:\n${after}`)
  writeFileSync(`${root}${name}`, text.replace(before, after))
}

/** Makes icons and start screens in all sizes from the app's own picture. */
function drawIcons() {
  const picture = readFileSync(`${root}src/ui/logo.svg`, 'utf8').replace(
    '<svg ',
    '<svg x="$x" y="$y" width="$w" height="$h" ',
  )
  const drawings = mkdtempSync(join(tmpdir(), 'icons-'))
  const draw = (name, share, ground = '#f4f7f5') => {
    const height = (share * 96) / 120
    const place = { $x: 50 - share / 2, $y: 50 - height / 2, $w: share, $h: height }
    const placed = picture.replace(/\$[xywh]/g, key => place[key])
    writeFileSync(
      join(drawings, `${name}.svg`),
      `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100" width="2732" height="2732">
        <rect width="100" height="100" fill="${ground}" />${share ? placed : ''}</svg>`,
    )
  }
  draw('icon-only', 90)
  draw('icon-foreground', 80, 'none')
  draw('icon-background', 0)
  draw('splash', 26)
  draw('splash-dark', 26)
  run('Icons and start screens', `${tools}@capacitor/assets/bin/capacitor-assets`, [
    'generate',
    '--android',
    '--ios',
    '--assetPath',
    // The tool looks for it within the project.
    relative(root, drawings),
  ])
  rmSync(drawings, { recursive: true })
}

function readJson(name) {
  return JSON.parse(readFileSync(`${root}${name}`, 'utf8'))
}
