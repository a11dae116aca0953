import { switchWord } from '../../kit/rows'

/** The functions that support the grid are switched in one word, whose other bits stay as the inverter has them. */
export const gridSupport = switchWord({
  word: 26,
  reg: 52,
  bits: {
    softStartEnableCode: 0,
    OV10EnableCode: 1,
    FreqROCOFCode: 2,
    POverfreqCode: 3,
    PUnderfreqCode: 4,
    puFunctionEnableCode: 5,
    HLVRTFunctionCode: 9,
  },
  keeps: 0b1111_1101_1100_0000,
  spelled: 'record',
})
