import { defineConfig } from '@playwright/test'
import { findChromium } from './scripts/chromium.mjs'

// The simulated sun goes by the clock. Journeys take place where it is noon, so that they see the same at any hour.
process.env.JOURNEYS_ZONE ??= zoneAtNoon()
process.env.TZ = process.env.JOURNEYS_ZONE

function zoneAtNoon() {
  const hoursAhead = 12 - new Date().getUTCHours()
  // These names count westwards.
  return `Etc/GMT${hoursAhead > 0 ? '-' : '+'}${Math.abs(hoursAhead)}`
}

export default defineConfig({
  testDir: 'tests',
  testMatch: '*.test.ts',
  fullyParallel: true,
  retries: 1,
  // On a busy machine everything takes longer.
  timeout: 180_000,
  expect: { timeout: 30_000 },
  use: {
    viewport: { width: 390, height: 844 },
    isMobile: true,
    hasTouch: true,
    locale: 'pt-BR',
    timezoneId: process.env.TZ,
    actionTimeout: 60_000,
    navigationTimeout: 60_000,
    // What scrolls while a screen slides in or a group unfolds loses its place, and a tap its aim.
    contextOptions: { reducedMotion: 'reduce' },
    launchOptions: { executablePath: findChromium() },
  },
})
