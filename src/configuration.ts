/** What differs between the simulated world and a real service. A pair is chosen by region or by address flag. */
export interface Configuration {
  cloudApiBases: readonly [string, string]
  webHostBases: readonly [string, string]
  webSocketHosts: readonly [string, string]
  geocoderAddress: string
  geocoderAccessKey: string
  dongleAddresses: readonly [string, string]
  /** How a phone's own address begins when it is in the network of the second dongle address. */
  secondDongleNetwork: string
  /** Where a browser's stand-ins for the phone's functions ask; a real build has none. */
  simulatedPhone?: string
  superLevelAccessCode: string
  /** What Pardo and Lunnet want in a command register in place of 1. */
  commandGuardValue: number
  /** What Quendle wants to unlock its PCS mode. */
  pcsUnlockValue: number
}

const simulated: Configuration = {
  cloudApiBases: ['/simulator/cloud/1/app_api/', '/simulator/cloud/0/app_api/'],
  webHostBases: ['/simulator/web/1/', '/simulator/web/0/'],
  webSocketHosts: ['/simulator/live/1', '/simulator/live/0'],
  geocoderAddress: '/simulator/geocoder/v2/',
  geocoderAccessKey: 'simulated',
  dongleAddresses: ['/simulator/dongle/0/', '/simulator/dongle/1/'],
  secondDongleNetwork: '192.168.10.',
  simulatedPhone: '/simulator/phone',
  superLevelAccessCode: '3333',
  commandGuardValue: 170,
  pcsUnlockValue: 21930,
}

/** The build puts in the settings that `.env.service.example` describes, and leaves the simulated addresses out. */
const settings = import.meta.env

export const configuration: Configuration =
  settings?.MODE === 'service'
    ? {
        cloudApiBases: [settings.VITE_CLOUD_API_REGION_1, settings.VITE_CLOUD_API_REGION_0],
        webHostBases: [settings.VITE_WEB_HOST_REGION_1, settings.VITE_WEB_HOST_REGION_0],
        webSocketHosts: [settings.VITE_WEB_SOCKET_REGION_1, settings.VITE_WEB_SOCKET_REGION_0],
        geocoderAddress: settings.VITE_GEOCODER_ADDRESS,
        geocoderAccessKey: settings.VITE_GEOCODER_ACCESS_KEY,
        dongleAddresses: [settings.VITE_DONGLE_ADDRESS, settings.VITE_DONGLE_SECOND_ADDRESS],
        secondDongleNetwork: new URL(settings.VITE_DONGLE_SECOND_ADDRESS).hostname.replace(/\d+$/, ''),
        superLevelAccessCode: settings.VITE_SUPER_LEVEL_ACCESS_CODE,
        commandGuardValue: Number(settings.VITE_COMMAND_GUARD_VALUE),
        pcsUnlockValue: Number(settings.VITE_PCS_UNLOCK_VALUE),
      }
    : simulated
