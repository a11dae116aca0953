/*
 * Passes the register forms of the shared rows to superPage.
 */
import { powerLimit, resetMemory, superPage } from '../olderMap'

export const denwickSuper = superPage('register', powerLimit('register'), {
  title: 'Reset',
  rows: [resetMemory('register')],
})
