import { clearCookies } from '@/bridge/cookies'
import { secrets } from '@/bridge/secrets'
import { forgetAccount } from '@/navigation/session'
import { startOver } from '@/navigation/steps'
import { persistent } from '@/services/stored'

/** Ends the session and opens the sign-in, pre-filled with the account's name, and with its password if remembered. */
export async function signOut(): Promise<void> {
  try {
    if (!persistent.get('remember')) await secrets.remove('password')
  } finally {
    leave()
  }
}

/** After its deletion nothing of the account stays on the phone. */
export async function leaveDeletedAccount(): Promise<void> {
  try {
    await secrets.remove('password')
  } finally {
    persistent.clear()
    leave()
  }
}

function leave() {
  forgetAccount()
  clearCookies()
  startOver('/login')
}
