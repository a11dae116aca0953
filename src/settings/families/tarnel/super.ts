export { superWithoutBattery as tarnelSuper } from '../olderMap'
