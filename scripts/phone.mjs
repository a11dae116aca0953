import { spawnSync } from 'node:child_process'
import { copyFileSync, existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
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
  // Of these packages only this machine's gets installed.
  const own = Object.keys(readJson('phone/package.json').optionalDependencies).find(name => existsSync(tools + name))
  return `${tools}${own}/bin/node`
}

function capacitor(args, env) {
  run(`Capacitor: ${args.slice(0, 2).join(' ')}`, `${tools}@capacitor/cli/bin/capacitor`, args, env)
}

/** Puts in what phone/settings.yaml says, and then what its tool can't. */
async function applySettings() {
  const { loadEnv } = await import('vite')
  const service = loadEnv('service', root)
  const { appId, appName } = readJson('capacitor.config.json')
  const { version } = readJson('package.json')
  const [major, minor, patch] = version.split('.').map(Number)
  const buildNumber = String((major * 100 + minor) * 100 + patch)
  run('Permissions and settings', `${tools}@trapezedev/configure/bin/trapeze`, ['run', 'phone/settings.yaml', '-y'], {
    APP_ID: appId,
    APP_NAME: appName,
    VERSION: version,
    BUILD_NUMBER: buildNumber,
    DONGLE_HOST: new URL(service.VITE_DONGLE_ADDRESS).hostname,
    DONGLE_SECOND_HOST: new URL(service.VITE_DONGLE_SECOND_ADDRESS).hostname,
  })

  // For these three the tool wants Java.
  edit('android/app/build.gradle', /applicationId .*/, `applicationId "${appId}"`)
  edit('android/app/build.gradle', /versionCode .*/, `versionCode ${buildNumber}`)
  edit('android/app/build.gradle', /versionName .*/, `versionName "${version}"`)
  // Reading codes needs iOS 15.5. Whoever asks for a later one keeps it.
  edit('ios/App/Podfile', "'15.0'", "'15.5'")
  edit('ios/App/App.xcodeproj/project.pbxproj', /(?<=DEPLOYMENT_TARGET = )15\.0/g, '15.5')
  // The app's data hold a sign-in. Android leaves them out of its backups by a setting.
  edit(
    'ios/App/App/AppDelegate.swift',
    '        // Override point for customization after application launch.\n',
    `        var data = FileManager.default.urls(for: .libraryDirectory, in: .userDomainMask)[0]
        var values = URLResourceValues()
        values.isExcludedFromBackup = true
        try? data.setResourceValues(values)
`,
  )
}

function edit(name, before, after) {
  writeFileSync(`${root}${name}`, readFileSync(`${root}${name}`, 'utf8').replace(before, after))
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
