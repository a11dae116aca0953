import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vitest/config'
import { simulator } from './simulator/plugin.ts'

export default defineConfig({
  base: './',
  resolve: { alias: { '@': new URL('./src', import.meta.url).pathname } },
  plugins: [vue(), components({ dts: false, dirs: [], resolvers: [VantResolver()] }), simulator()],
  test: {
    include: ['src/**/*.test.ts', 'simulator/**/*.test.ts'],
    environment: 'happy-dom',
    // The control kit imports its style sheets, which Node can't.
    server: { deps: { inline: ['vant'] } },
  },
})
