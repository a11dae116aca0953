import { onScopeDispose } from 'vue'
import { onBeforeRouteLeave, useRouter } from 'vue-router'
import { returnLentPath, wayBack } from '@/navigation/returnPath'

/** What the run and its report have in common: both lead back to the settings page that opened the first of them. */
export function useSelfTestScreen() {
  const router = useRouter()
  const back = wayBack()
  const leaving = new AbortController()

  // However the user leaves, the settings and the local sign-in find their own ways back again.
  onBeforeRouteLeave(({ path }) => {
    if (!/^\/bdtest/i.test(path)) returnLentPath()
  })
  onScopeDispose(() => leaving.abort())

  // A test starts with its page, so the phone's back key must never come upon that page again.
  return {
    goBack: () => router.replace(back),
    openReport: () => router.replace('/bdtestresult'),
    /** Ends the requests that are still under way. */
    left: leaving.signal,
  }
}
