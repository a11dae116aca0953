import { existsSync } from 'node:fs'
import { installPackages, root } from './packages.mjs'
import { port, showAddress } from './port.mjs'

await installPackages()
if (!existsSync(`${root}dist/index.html`)) {
  console.error('There is no build yet: run "npm run build" first.')
  process.exit(1)
}
const { preview } = await import('vite')
await showAddress(() => preview({ root, preview: { port, strictPort: true } }))
