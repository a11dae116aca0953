/*
 * Builds its page through superWithoutBattery, with 'PowerLimit' passed along.
 */
import type { Protocol } from '../../kit/page'
import { superWithoutBattery } from '../olderMap'

export const quillonSuper = (protocol: Protocol) => superWithoutBattery(protocol, 'PowerLimit')
