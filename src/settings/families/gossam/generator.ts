import { type Group, is, literal } from '../../kit/page'
import { choice, divider, percent, plain, time, timeHourFirst, under, visibleUnder } from '../../kit/rows'
import { chargePeriods, chargingFrom, generatorControls, startMethods } from '../hybrids'
import { feature } from './image'

/** An external generator that is only allowed or not. */
export const switchedGenerator: Group = {
  title: 'ExternalGen',
  when: feature(4),
  rows: [
    choice('ExternalGenEnValue', { title: literal('ExternalGenEn'), word: 181, reg: 182 }),
    plain('ExternalGenMaxChargeValue', literal('ExternalGenMaxCharge'), 0, 30000, { word: 182, reg: 183, unit: '10W' }),
  ],
}

/** A generator that a transfer switch or the inverter itself starts. */
export const managedGenerator: Group = {
  title: 'ExternalGen',
  when: feature(10),
  rows: [
    choice('ExternalGenEnValue', {
      title: literal('ExternalGenEn'),
      word: 181,
      reg: 182,
      columns: generatorControls,
    }),
    ...under(is('ExternalGenEnValue', 1, 2), [
      plain('ExternalGenMaxChargeValue', literal('ExternalGenMaxCharge'), 0, 30000, {
        word: 182,
        reg: 183,
        unit: '10W',
      }),
      ...under(is('ExternalGenEnValue', 2), [
        choice('StartGenMethodValue', {
          title: literal('Start Gen Method'),
          word: 192,
          reg: 193,
          columns: startMethods,
        }),
        ...visibleUnder(is('StartGenMethodValue', 0), [
          percent('SwitchonSoCValue', literal('Switch on SoC'), 10, 100, { word: 193, reg: 194 }),
          percent('SwitchoffSoCValue', literal('Switch off SoC'), 10, 100, { word: 194, reg: 195 }),
        ]),
        plain('MaxRunTimeValue', literal('MaxRunTime'), 1, 60000, { word: 195, reg: 196, unit: 'min' }),
        plain('MinRestTimeValue', literal('MinRestTime'), 1, 60000, { word: 196, reg: 197, unit: 'min' }),
        time('AllowWorkstarttimeValue', { title: literal('Allow Work start time'), word: 197, reg: 198 }),
        time('AllowWorkstoptimeValue', { title: literal('Allow Work stop time'), word: 198, reg: 199 }),
      ]),
      divider('ChrgAndDischrgPeriod'),
      ...chargePeriods(timeHourFirst),
      divider(),
      ...chargingFrom('Gen'),
    ]),
  ],
}
