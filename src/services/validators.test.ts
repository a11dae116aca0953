/*
 * Holds the field validators and register formatters to values at the edges of what they take. The
 * two tables list what each validator must pass and refuse, and the empty text joins every refused
 * list. Wrongly judged values are filtered out and compared with an empty list, so a failure shows
 * which they are.
 */
import { expect, test } from 'vitest'
import {
  emailReg,
  fixedDefaultGateway,
  fixedFour,
  fixedFourNum,
  fixedfifthNum,
  fixedIPAddress,
  fixedOne,
  fixedSixNum,
  fixedSubnetmask,
  fixedThree,
  fixedTwo,
  fixedtwentyNum,
  getFahrenheit,
  mulFunction,
  mustPositive,
  showEVPwd,
  showPwd,
  velmoraReg,
} from './validators'

test.each([
  ['fixedOne', fixedOne, [1.5, '1.50', 2, '-3.5', -1000, 1000], ['1.55', '0.0000001', '1000.1', '1.5 V', '0x10']],
  ['fixedTwo', fixedTwo, ['1.25', 1.1], [1.255]],
  ['fixedThree', fixedThree, ['-0.125', '7'], ['1.', '+1', '.5', '1.5000', '1000.001']],
  ['fixedFour', fixedFour, ['0.0001'], ['0.00001']],
  ['mustPositive', mustPositive, [10, '-5', '0'], ['10.5', '05', '00', '1001']],
  ['fixedfifthNum', fixedfifthNum, ['150', '1000', '-50', '+100', '0'], ['125', '5.0', '100.5', '1050']],
  ['fixedtwentyNum', fixedtwentyNum, ['20', '120', '00', '1000'], ['0', '110', '-20', '1020']],
])('%s judges form and range', (_, isValid, valid, invalid) => {
  // Both bounds count as inside, and a bound may be text or a number. "1000.1" has a single
  // decimal, so `fixedOne` refuses it for its range alone.
  const inRange = (value: number | string) => isValid(value, '-1000', 1000)
  expect(valid.filter(value => !inRange(value))).toEqual([])
  expect(['', ...invalid].filter(inRange)).toEqual([])
})

test.each([
  ['fixedFourNum', fixedFourNum, ['0012'], ['12', '00123', '12a4']],
  ['fixedSixNum', fixedSixNum, ['000000'], ['12345']],
  [
    'fixedIPAddress',
    fixedIPAddress,
    ['192.168.1.1', '0.0.0.0', '255.249.199.99'],
    ['192.168.01.1', '256.1.1.1', '1.1.1', '1.1.1.1 '],
  ],
  [
    'fixedSubnetmask',
    fixedSubnetmask,
    ['255.255.255.0', '255.0.0.0', '0.0.0.0', '255.255.255.254'],
    ['255.0.255.0', '255.255.255.255'],
  ],
  ['fixedDefaultGateway', fixedDefaultGateway, ['10.0.0.1'], ['10,0,0,1', '10.0.0', '10.0.0.']],
  [
    'emailReg',
    emailReg,
    ['ana.souza-1@mail.exemplo.com.br'],
    ['ana@exemplo', 'ana souza@exemplo.com', 'ana@exemplo.com>'],
  ],
])('%s judges the whole text', (_, isValid, valid, invalid) => {
  expect(valid.filter(value => !isValid(value))).toEqual([])
  expect(['', ...invalid].filter(isValid)).toEqual([])
})

test('a web address is told from a registration number by its beginning', () => {
  const isAddress = (text: string) => velmoraReg.urlTest.test(text)
  expect(['HTTPS://www.example.com/q?sn=1', 'example.com'].every(isAddress)).toBe(true)
  // The pattern is anchored at the start, so an address later in the text doesn't count, nor does
  // a leading hyphen.
  expect(['SWABCDE123', 'see www.example.com', '-a.com'].some(isAddress)).toBe(false)
})

test('products are exact and an empty operand has none', () => {
  // The points are taken out before multiplying: 1.1 × 10 becomes 11 × 10 / 10 = 11, without
  // binary rounding on the way.
  expect([mulFunction(1.1, 10), mulFunction('0.1', 3), mulFunction('0.1', 100), mulFunction('-4.35', '100')]).toEqual([
    11, 0.3, 10, -435,
  ])
  expect(mulFunction('', 10)).toBeNaN()
})

test('register contents as people read them', () => {
  expect([showPwd(7), showPwd('12345')]).toEqual(['0007', '12345'])
  // The low byte is the earlier character: 0x3231 holds 0x31, "1", and then 0x32, "2".
  expect(showEVPwd(0x3231, 0x3433, 0x3635)).toBe('123456')
  // `toEqual` takes NaN as equal to NaN, so the missing reading can stand in the list.
  expect([getFahrenheit(25.3), getFahrenheit('-40'), getFahrenheit(undefined)]).toEqual([77.54, -40, Number.NaN])
})
