import type { ByType } from './models'

/**
 * The grid standards that a family can follow, by the number its inverters store, written as its manuals write them.
 * A family that takes over other codes lists below them what it adds or names otherwise.
 */
export type GridCodes = Readonly<Record<number, string>>

/** What Brommet, Gossam, Carrow, Fennic, Orrin and Sorvat start from. */
const generalCodes: GridCodes = {
  0: 'VDE0126',
  1: 'VDE4105',
  2: 'AS 4777_2020_A',
  3: 'G98/1',
  4: 'C10/11',
  5: 'TOR',
  6: 'EN50549_NL',
  7: 'Denmark2019_W',
  8: 'CEB',
  9: 'CEI0_21',
  10: 'NRS097_2_1',
  11: 'VDE0126_Gr_Is',
  12: 'UTE_C15_712',
  13: 'IEC61727',
  14: 'G99/1',
  15: 'VDE0126_Greece',
  16: 'Guyana',
  17: 'C15_712_Is_50',
  18: 'C15_712_Is_60',
  19: 'New Zealand',
  20: 'Spain',
  21: 'Chile 2021',
  22: 'Ireland',
  23: 'Philippines60Hz',
  24: 'Czech_2021_1',
  25: 'Czech_50438',
  26: 'EN50549_EU',
  27: 'Denmark2019_E',
}

/** What Fennic, Orrin and Sorvat start from. */
const extendedCodes: GridCodes = {
  ...generalCodes,
  28: 'Spain_Island',
  29: 'EN50549_Poland',
  30: 'MEA_Thailand',
  31: 'PEA_Thailand',
  32: 'ACEA',
  33: 'AS 4777_2020_B',
  34: 'AS 4777_2020_C',
  35: 'User-Defined',
}

/** What Tarnel, Denwick and Pimbrel start from. */
const stringInverterCodes: GridCodes = {
  0: 'VDE0126',
  1: 'VDE4105',
  2: 'AS 4777_2020_A',
  3: 'G98/1',
  4: 'C10/11',
  5: 'TOR',
  6: 'EN50549_NL',
  7: 'Denmark2019_W',
  8: 'CEB',
  9: 'Cyprus2019',
  10: 'NRS097_2_1',
  11: 'VDE0126_Greece',
  12: 'UTE_C15_712',
  13: 'IEC61727',
  14: 'G99/1',
  15: 'CQC',
  16: 'VDE0126_Gr_Is',
  17: 'C15_712_Is_50',
  18: 'C15_712_Is_60',
  19: 'Guyana',
  20: 'MEA_Thailand',
  21: 'PEA_Thailand',
  22: 'New Zealand',
  23: 'Ireland',
  24: 'CEI0_21',
  25: 'Spain',
  26: 'EN50549_Sweden',
  27: 'EN50549_Poland',
  28: 'Czech_2021_1',
  29: 'EN50549_Norway',
  30: 'EN50549_Portug',
  31: 'User-Defined',
  32: 'Brazil_220V',
}

const GridCodeListBrommet: GridCodes = {
  ...generalCodes,
  28: 'EN50549_Romania',
  29: 'AS 4777_2020_B',
  30: 'AS 4777_2020_C',
  31: 'User-Defined',
}

const GridCodeListGossam: GridCodes = {
  ...generalCodes,
  22: 'Israel',
  23: 'Czech_2021_1',
  24: 'Spain_Island',
  25: 'EN50549_Poland',
  26: 'EN50549_Portug',
  27: 'PEA_Thailand',
  28: 'MEA_Thailand',
  29: 'EN50549_Sweden',
  30: 'Philippines60Hz',
  31: 'Slovenia',
  32: 'Denmark2019_E',
  33: 'EN50549_EU',
  34: 'AS 4777_2020_B',
  35: 'AS 4777_2020_C',
  36: 'User-Defined',
  37: 'EN50549_Romania',
  38: 'CEI0_16',
  39: 'ACEA',
  40: 'Chile2021 MT_R',
  41: 'Chile2021 MT_U',
  42: 'Czech_2021_2',
}

const GridCodeListCarrow: GridCodes = {
  ...generalCodes,
  2: 'AS4777_AU',
  15: 'VDE0126_Gr_Co',
  16: 'France_VFR2014',
  22: 'Israel',
  23: 'Czech_2021_1',
  24: 'UNE_206',
  25: 'EN50549_Poland',
  26: 'EN50549_Portug',
  27: 'PEA_Thailand',
  28: 'MEA_Thailand',
  29: 'EN50549_Sweden',
  30: 'Philippines60Hz',
  31: 'Slovenia',
  32: 'CEI0_16',
  33: 'G98/1',
  34: 'G99/1',
  35: 'EN50549_EU',
  36: 'Denmark2019_E',
  37: 'Suriname',
  38: 'EN50549_Romania',
  39: 'ACEA',
}

const GridCodeListFennic: GridCodes = {
  ...extendedCodes,
  36: 'EN50549_Romania',
  39: 'Chile_2021_MT_R',
  40: 'Chile_2021_MT_U',
}

const GridCodeListOrrin: GridCodes = {
  ...extendedCodes,
  5: 'OVE/ONORME8001',
  13: 'IEC61727_In',
  21: 'Chile',
  25: 'EN50549_Czech',
  36: 'CQC',
  37: 'Brazil_220V',
  38: 'IEC61727',
  39: 'IEC61727_Br_LV',
  40: 'TOR',
  41: 'CEI0_16',
  42: 'Chile 2021',
  43: 'Chile2021 MT-R',
  44: 'Chile2021 MT-U',
  45: 'Czech_2021_2',
  46: 'EN50549_Sweden',
  47: 'EN50549_Romania',
}

const GridCodeListSorvat: GridCodes = {
  ...extendedCodes,
  13: 'IEC61727_In',
  20: 'Spain ',
  25: 'EN50549_Czech',
  36: 'CEI0_16',
  37: 'IEC61727',
}

const GridCodeListTarnel: GridCodes = {
  ...stringInverterCodes,
  2: 'AS4777',
  33: 'Chile 2021',
  34: 'Slovenia',
  35: 'Bulgaria',
  36: 'Philippines60Hz',
  37: 'Indonesia',
  38: 'Sri Lanka',
  39: 'Spain_Island',
  40: 'Brazil_240V',
  41: 'EN50549_EU',
  42: 'Denmark2019_E',
}

const GridCodeListDenwick: GridCodes = {
  ...stringInverterCodes,
  33: 'EN50549_CEZ',
  34: 'Chile 2021',
  35: 'Sri Lanka',
  36: 'Brazil_240V',
  37: 'EN50549_SK',
  38: 'EN50549_EU',
  39: 'G98/NI',
  40: 'Denmark2019_E',
  41: 'Spain_Island',
  42: 'EN50549_Romania',
  43: 'Philippines60Hz',
  44: 'Mexico',
  45: 'AS 4777_2020_B',
  46: 'AS 4777_2020_C',
}

const GridCodeListPimbrel: GridCodes = {
  ...GridCodeListDenwick,
  16: 'VDE0126_Gr_is',
  17: 'C15_712_is_50',
  18: 'C15_712_is_60',
  47: 'Chile2021 MT-U',
  48: 'Chile2021 MT-R',
  49: 'ACEA',
  50: 'Czech_2021_2',
}

const GridCodeListQuillon: GridCodes = {
  0: '4777',
  1: '0126',
  2: 'VDE4105',
  3: 'G59',
  4: 'Belgium',
  5: 'Czech',
  6: 'Denmark',
  7: 'Greece',
  8: 'Netherland',
  9: 'Bulgaria',
  10: 'France',
  11: 'RD1699',
  12: 'slovenia',
  13: 'G83',
  14: 'Sweden',
  15: 'CQC33',
  16: 'PEAThailand',
  17: 'MEAThailand',
  18: 'India',
  19: '4777_2015_AS',
  20: '4777_2015_NewZealand',
  21: 'South Africa',
  22: 'CQC_WideRange',
}

const GridCodeListAlvire: GridCodes = {
  0: 'VDE0126',
  1: 'ARN4105',
  2: 'AS4777_AU',
  3: 'G83/2',
  4: 'C10/11',
  5: 'OVE/ONORME8001',
  6: 'EN50438_NL',
  7: 'EN50438_DK',
  8: 'CEB',
  10: 'NRS097_2_1',
  11: 'VDE0126_Gr_Is',
  12: 'UTE_C15_712',
  13: 'IEC61727',
  14: 'G59/3',
  15: 'VDE0126_Gr_Co',
  16: 'France_VFR2014',
  17: 'C15_712_is_50',
  18: 'C15_712_is_60',
  19: 'AS4777_NZ',
  20: 'RD1699',
  21: 'Chile',
}

const GridCodeListAlvireItaly: GridCodes = {
  9: 'CEI021',
}

const GridCodeListQuendle: GridCodes = {
  0: 'IEEE1547',
  1: 'RULE21',
  2: 'RULE14H',
}

const GridCodeListRossan: GridCodes = {
  ...GridCodeListQuendle,
  3: 'PUERTO RICO',
}

const GridCodeListPardo100: GridCodes = {
  0: 'G99/1',
  1: 'VDE4105',
  2: 'UTE_C15_712',
  3: 'CEI0_21',
  7: 'IEC61727',
  14: 'CQC',
  19: 'Brazil_220V',
  24: 'Guyana',
  26: 'C15_712_Is_50',
  27: 'C15_712_Is_60',
  73: 'EN50549_Poland',
  74: 'NRS097_2_1',
  75: 'Czech_2021_2',
  76: 'Czech_2021_1',
  78: 'PEA_Thailand',
  79: 'MEA_Thailand',
  80: 'Chile 2021',
  81: 'Chile2021 MT_U',
  82: 'Chile2021 MT_R',
  83: 'CEI0_16',
}

const GridCodeListPardo101: GridCodes = {
  0: 'G99/1',
  2: 'UTE_C15_712',
  4: 'Spain',
  7: 'IEC61727',
  12: 'EN50549_EU',
  19: 'Brazil_220V',
  24: 'Guyana',
  26: 'C15_712_Is_50',
  27: 'C15_712_Is_60',
  73: 'EN50549_Poland',
  74: 'NRS097_2_1',
}

export const gridCodes: ByType<GridCodes> = {
  3: GridCodeListBrommet,
  4: GridCodeListPimbrel,
  5: GridCodeListCarrow,
  6: GridCodeListQuillon,
  7: GridCodeListTarnel,
  8: GridCodeListDenwick,
  9: GridCodeListAlvire,
  10: GridCodeListRossan,
  11: GridCodeListRossan,
  12: GridCodeListRossan,
  13: undefined,
  14: GridCodeListGossam,
  15: GridCodeListFennic,
  16: GridCodeListOrrin,
  17: undefined,
  18: GridCodeListSorvat,
  19: GridCodeListQuendle,
  20: GridCodeListQuendle,
  21: GridCodeListQuendle,
  22: GridCodeListSorvat,
  23: undefined,
  24: undefined,
  100: GridCodeListPardo100,
  101: GridCodeListPardo101,
  102: undefined,
}

/** Codes that a family keeps apart for Italy, by inverter type. */
export const italianGridCodes: Readonly<Record<number, GridCodes>> = {
  9: GridCodeListAlvireItaly,
}
