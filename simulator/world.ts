import { createHash } from 'node:crypto'

/** The cloud service runs in two regions that know nothing of each other's accounts. */
export type Region = 0 | 1

export interface Account {
  region: Region
  loginName: string
  /** As the app sends it: the MD5 digest in lower-case hexadecimal. */
  passwordDigest: string
  userId: number
  userName: string
  /** 5 = end user, 3 = installer. */
  userType: 3 | 5
  activated: boolean
  tokenId: string
}

export interface Site {
  ids: number
  ownerId: number
  siteName: string
  /** Watts of all inverters together. */
  ratedPower: number
  /** Kilowatt-peak of the panels. */
  capacity: number
}

export interface World {
  accounts: Account[]
  sites: Site[]
}

const digest = (text: string) => createHash('md5').update(text).digest('hex')

function account(userId: number, region: Region, loginName: string, userName: string, userType: 3 | 5): Account {
  return {
    region,
    loginName,
    passwordDigest: digest('sunshine1'),
    userId,
    userName,
    userType,
    activated: true,
    // The same at every start, so that a browser stays signed in when the server restarts.
    tokenId: digest(`${loginName} 1`),
  }
}

export function createWorld(): World {
  return {
    accounts: [
      account(7001, 1, 'owner@example.com', 'Marina Duarte', 5),
      account(7002, 0, 'installer@example.com', 'Solar Ipê Instalações', 3),
    ],
    sites: [
      { ids: 301, ownerId: 7001, siteName: 'Casa Vila Mariana', ratedPower: 6000, capacity: 7.7 },
      { ids: 302, ownerId: 7001, siteName: 'Sítio Boa Vista', ratedPower: 15000, capacity: 18.4 },
    ],
  }
}
