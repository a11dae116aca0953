import { installPackages, root } from './packages.mjs'
import { port, showAddress } from './port.mjs'

await installPackages()
const { createServer } = await import('vite')
await showAddress(async () => {
  // A cache per port: two servers that share one throw out each other's prepared packages.
  const server = await createServer({
    root,
    cacheDir: `node_modules/.vite/${port}`,
    server: { port, strictPort: true },
  })
  return server.listen()
})
