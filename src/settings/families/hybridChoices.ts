/*
 * Lists the options of choice settings that several inverter families share.
 */
import { type Choice, choices, literal } from '../kit/page'

// The choices on which Fennic, Gossam, Hollin and Jessop agree.

export const batteryTypes = choices(literal('Lead Acid'), literal('Lithium'))
export const meterTypes = choices(literal('Meter'), literal('CT'))
export const directions = choices(literal('Positive'), literal('Negative'))
export const scans = choices('Off', 'low', 'Middle', 'High')
export const portUses = choices(literal('COM485'), literal('EV Charger'), literal('Gridnook'))
/**
 * Order is part of the meaning: an option's code is its position from 0, so 9600 is 6, and new
 * rates belong at the end.
 */
export const baudRates = choices(...['115200', '57600', '56000', '38400', '19200', '14400', '9600'].map(literal))
export const connections = choices(literal('MULTI'), literal('COMM'))
export const biases = choices('Disable', literal('Grid'), literal('INV'))
/**
 * Spelled out with codes because one entry carries `disabled`, which a list of texts has no room
 * for.
 */
export const roles: readonly Choice[] = [
  { text: literal('Free'), code: 0 },
  { text: literal('Master'), code: 1 },
  { text: literal('Slave'), code: 2, disabled: true },
]
export const generatorControls = choices('Disable', literal('ATS Control'), literal('Dry Contact'))
export const startMethods = choices(literal('reference soc'), literal('immediately'))
/**
 * Rules elsewhere test these modes by number.
 */
export const factorModes = choices('Off', 'OverExcited1', 'UnderExcited1', 'PF(P)', 'Q(u)', 'Q-Set')
