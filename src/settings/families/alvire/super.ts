/*
 * Puts cluster control, the power limit and the resets on one super page.
 */
import { clusterControl, powerLimit, resetMemory, restoreFactorySettings, superPage } from '../olderMap'

export const alvireSuper = superPage('register', clusterControl('register'), powerLimit('register'), {
  title: 'Reset',
  rows: [resetMemory('register'), restoreFactorySettings('register')],
})
