import { faultTables } from './faultTables'
import { byType, type InverterType } from './inverterType'

export const errorMsg = {
  getErrorMsg: (inverterType: InverterType) => byType(faultTables, inverterType),
}
