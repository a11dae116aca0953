export { superWithoutBattery as pimbrelSuper } from '../olderMap'
