import { secrets } from '@/bridge/secrets'
import { router } from '@/navigation/router'
import { dropCachedScreens } from '@/navigation/session'
import { perLaunch, persistent } from '@/services/stored'

/** Ends the session and opens the sign-in, pre-filled with the account's name, and with its password if remembered. */
export async function signOut(): Promise<void> {
  try {
    if (!persistent.get('remember')) await secrets.remove('password')
  } finally {
    persistent.remove('tokenId', 'userId', 'role', 'siteId', 'siteName')
    leave()
  }
}

/** After its deletion nothing of the account stays on the phone. */
export async function forgetAccount(): Promise<void> {
  try {
    await secrets.remove('password')
  } finally {
    persistent.clear()
    leave()
  }
}

function leave() {
  // The next account starts at its own first site.
  perLaunch.remove('isInApp')
  dropCachedScreens()
  router.push('/login')
}
