import { type Group, literal, type SettingsPage } from '../../kit/page'
import { clock, factoryReset, plain } from '../../kit/rows'
import { packedClock } from '../../kit/words'
import { at, choiceOf, generationCompensation, guarded, language, systemSwitch } from './registers'

// For an inverter that is connected over Bluetooth.

const back = { bluetooth: '/bluetoothsetting' }

/** The inverter is on, whatever its register holds, unless that means off. */
const onOff: Group = {
  title: 'SystemONOFF',
  rows: [
    {
      ...choiceOf('SystemSwitchCode', 'SystemONOFF', systemSwitch),
      labels: device => [{ text: 'ON', code: Number(device.value('SystemSwitchCode')) }],
    },
  ],
}

export const pardoConnectedBasic: SettingsPage = {
  title: 'BasicSetting',
  back,
  groups: [{ title: 'Datetime', rows: [clock(packedClock(8))] }, language, onOff],
}

export const pardoConnectedSuper: SettingsPage = {
  title: 'SuperSetting',
  back,
  groups: [
    { title: 'Reset', rows: [factoryReset(guarded('Restorefactorysettings', 60)), guarded('ClearHistoryRecords', 61)] },
    generationCompensation,
  ],
}

const data = Array.from({ length: 20 }, (_, index) => index + 1)

export const pardoConnectedDebug: SettingsPage = {
  title: 'DebugSettings',
  back,
  groups: [
    {
      title: 'DebugSettings',
      open: true,
      rows: data.map(index => plain(`DebugData${index}`, literal(`DebugData${index}`), 0, 65535, at(115 + index))),
    },
  ],
}
