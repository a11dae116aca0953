import { installPackages, root } from './packages.mjs'

installPackages()
const { build } = await import('vite')
await build({ root })
