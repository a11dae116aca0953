/** What differs between the simulated world and a real service. A pair is chosen by region or by address flag. */
export interface Configuration {
  cloudApiBases: readonly [string, string]
  webHostBases: readonly [string, string]
  webSocketHosts: readonly [string, string]
  geocoderAddress: string
  geocoderAccessKey: string
  dongleAddresses: readonly [string, string]
  superLevelAccessCode: string
}

export const configuration: Configuration = {
  cloudApiBases: ['/simulator/cloud/1/app_api/', '/simulator/cloud/0/app_api/'],
  webHostBases: ['/simulator/web/1/', '/simulator/web/0/'],
  webSocketHosts: ['/simulator/live/1/', '/simulator/live/0/'],
  geocoderAddress: '/simulator/geocoder/v2/',
  geocoderAccessKey: 'simulated',
  dongleAddresses: ['/simulator/dongle/0/', '/simulator/dongle/1/'],
  superLevelAccessCode: '3333',
}
