import type { Code } from './replies'
import { persistent } from './stored'

/** As the service numbers the kinds of accounts. */
export const roles = { installer: 3, owner: 5 } as const

/** The region of the account's cloud service. */
export const region = () => persistent.get('domain')
/** In which the service writes to the user. */
export const language = () => persistent.get('lan') ?? 'pt_BR'

/** What nearly every request about the site in view carries. */
export const presentSite = () => ({ tokenId: persistent.get('tokenId'), siteId: persistent.get('siteId') })

/** Whoever signed in, for what belongs to them or is written in their name: "userId" can be a customer's. */
export const signedInUser = () => persistent.get('installerId') ?? persistent.get('userId')

/** The screens of a customer, which an installer opens next, show this one's sites. */
export function chooseCustomer(userId: Code): void {
  persistent.set('installerId', signedInUser() ?? '')
  persistent.set('userId', userId)
}
