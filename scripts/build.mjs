import { installPackages, root } from './packages.mjs'

await installPackages()
const { build } = await import('vite')
try {
  await build({ root, mode: process.argv.includes('--service') ? 'service' : 'production' })
} catch (error) {
  console.error(error.message)
  process.exit(1)
}
