import { faultTables } from './faultTables'
import { byType, type InverterType } from './models'

export const errorMsg = {
  getErrorMsg: (inverterType: InverterType) => byType(faultTables, inverterType),
}
