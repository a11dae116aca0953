import type { Component } from 'vue'
import { unbuilt } from '@/app/unbuilt'

/** The one place where a settings path gets its screen. */
export function settingsScreen(_path: string): () => Promise<Component> {
  return unbuilt('Setting')
}
