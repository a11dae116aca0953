import { existsSync, readdirSync } from 'node:fs'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vitest/config'
import { iconFont } from './scripts/iconFont.ts'
import { simulator } from './simulator/plugin.ts'

// Templates name the kit's controls without an import: found only then, each would load the page anew.
const kit = new URL('./node_modules/vant/es/', import.meta.url)
const controlStyles = readdirSync(kit)
  .filter(control => existsSync(new URL(`${control}/style/index.mjs`, kit)))
  .map(control => `vant/es/${control}/style/index`)

export default defineConfig({
  base: './',
  resolve: { alias: { '@': new URL('./src', import.meta.url).pathname } },
  plugins: [vue(), components({ dts: false, dirs: [], resolvers: [VantResolver()] }), iconFont(), simulator()],
  optimizeDeps: { include: ['vant/es', ...controlStyles] },
  test: {
    include: ['src/**/*.test.ts', 'simulator/**/*.test.ts'],
    environment: 'happy-dom',
    // The control kit imports its style sheets, which Node can't.
    server: { deps: { inline: ['vant'] } },
  },
})
