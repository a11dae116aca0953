import { existsSync } from 'node:fs'
import { installPackages, root } from './packages.mjs'

installPackages()
if (!existsSync(`${root}dist/index.html`)) {
  console.error('There is no build yet: run "npm run build" first.')
  process.exit(1)
}
const { preview } = await import('vite')
const server = await preview({ root, preview: { port: Number(process.env.PORT) || 5173, strictPort: true } })
server.printUrls()
