/*
 * Gives the shared super page a single group, with the factory reset.
 */
import type { Protocol } from '../../kit/page'
import { restoreFactorySettings, superPage } from '../olderMap'

export const carrowSuper = (protocol: Protocol) =>
  superPage(protocol, { title: 'Reset', rows: [restoreFactorySettings(protocol)] })
