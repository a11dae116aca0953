import { API } from '@/services/api'
import type { Region } from '@/services/http'
import { language } from '@/services/presentSite'

export const sendAccountCode = (region: Region, loginName: string) =>
  API.regCode(region, { loginName, websiteType: 2, lang: language() })
