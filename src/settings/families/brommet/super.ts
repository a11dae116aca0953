/*
 * Hands the shared super page its cluster control, power limit and a group of two resets, all in
 * the given protocol.
 */
import type { Protocol } from '../../kit/page'
import { clusterControl, powerLimit, resetMemory, restoreFactorySettings, superPage } from '../olderMap'

export const brommetSuper = (protocol: Protocol) =>
  superPage(protocol, clusterControl(protocol), powerLimit(protocol), {
    title: 'Reset',
    rows: [resetMemory(protocol), restoreFactorySettings(protocol)],
  })
