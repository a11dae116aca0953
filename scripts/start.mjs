import { installPackages, root } from './packages.mjs'

installPackages()
const { createServer } = await import('vite')
const server = await createServer({ root, server: { port: Number(process.env.PORT) || 5173, strictPort: true } })
await server.listen()
server.printUrls()
