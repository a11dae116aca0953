import { API } from '@/services/api'
import type { Region } from '@/services/http'
import { persistent } from '@/services/stored'

/** Of the e-mails that the service sends. */
export const mailLanguage = () => persistent.get('lan') ?? 'en_US'

export const sendAccountCode = (region: Region, loginName: string) =>
  API.regCode(region, { loginName, websiteType: 2, lang: mailLanguage() })
