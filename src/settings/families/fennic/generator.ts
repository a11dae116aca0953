import { all, type Group, is, literal } from '../../kit/page'
import { choice, divider, percent, plain, time, under, visibleUnder, watts } from '../../kit/rows'
import { chargePeriods, chargingFrom, generatorControls, startMethods } from '../hybrids'
import { feature } from './image'

/** An external generator that is only allowed or not. */
export const switchedGenerator: Group = {
  title: 'ExternalGenEn',
  when: all(feature(3), feature(11, 0)),
  rows: [
    choice('ExternalGenEnValue', { title: literal('ExternalGenEn'), word: 172, reg: 173 }),
    watts('ExternalGenMaxChargeValue', literal('ExternalGenMaxCharge'), 0, 7500, { word: 173, reg: 174 }),
  ],
}

/** A generator that a transfer switch or the inverter itself starts. */
export const managedGenerator: Group = {
  title: 'ExternalGenEn',
  when: feature(11),
  rows: [
    choice('ExternalGenEnValue', { title: 'ExternalGenEn', word: 172, reg: 173, columns: generatorControls }),
    ...under(is('ExternalGenEnValue', 1, 2), [
      watts('ExternalGenMaxChargeValue', literal('MaxCharge'), 0, 7500, { word: 173, reg: 174 }),
      ...under(is('ExternalGenEnValue', 2), [
        choice('StartGenMethodCode', {
          title: literal('Start Gen Method'),
          word: 59,
          reg: 60,
          columns: startMethods,
        }),
        ...visibleUnder(is('StartGenMethodCode', 0), [
          percent('SwitchonSoCValue', literal('Switch on SoC'), 0, 100, { word: 95, reg: 96 }),
          percent('SwitchoffSoCValue', literal('Switch off SoC'), 0, 100, { word: 97, reg: 98 }),
        ]),
        plain('MaxRunTimeValue', literal('MaxRunTime'), 0, 60000, { word: 106, reg: 107, unit: 'Min' }),
        plain('MinRestTimeValue', literal('MinRestTime'), 0, 60000, { word: 107, reg: 108, unit: 'Min' }),
        time('AllowWorkstarttime', { title: literal('Allow Work start time'), word: 194, reg: 195 }),
        time('AllowWorkstoptime', { title: literal('Allow Work stop time'), word: 195, reg: 196 }),
      ]),
      divider('ChrgAndDischrgPeriod'),
      ...chargePeriods(time),
      divider(),
      ...chargingFrom('Gen'),
    ]),
  ],
}
