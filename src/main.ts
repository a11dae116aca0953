import { Locale } from 'vant/es/locale'
import controlTexts from 'vant/es/locale/lang/pt-BR'
import { createApp } from 'vue'
import App from '@/app/App.vue'
import { prefetchScreens } from '@/app/prefetch'
import { keepAccountsApart, routes } from '@/app/routes'
import { connectFirst } from '@/bluetooth/routes'
import { heedBackKey } from '@/bridge/backKey'
import { clearCookies } from '@/bridge/cookies'
import { letNullThrough } from '@/bridge/requests'
import { isAtDongle, signInFirst } from '@/local/routes'
import { loadLanguage } from '@/messages'
import { leaveOverlays } from '@/navigation/overlay'
import { router } from '@/navigation/router'
import { forgetAccount } from '@/navigation/session'
import { returnTo, startOver } from '@/navigation/steps'
import { afterExpiry } from '@/services/feedback'
import { endLocalSession } from '@/services/localSession'
import { persistent } from '@/services/stored'
import { addSettingsRoutes } from '@/settings/routes'
import '@/ui/theme.css'

Locale.use('pt-BR', controlTexts)
persistent.set('lan', 'pt_BR')
letNullThrough()

// A failed request has told the user already; what waited for it only ends.
addEventListener('unhandledrejection', event => {
  if (event.reason?.isAxiosError) event.preventDefault()
})

afterExpiry(end => {
  if (end === 'AnotherDevice') {
    endLocalSession()
    if (isAtDongle(router.currentRoute.value.path)) returnTo('/localin')
    return
  }
  // Its token too: replies that still tell of this sign-in then tell nothing new.
  forgetAccount()
  clearCookies()
  startOver('/login')
})

for (const route of routes) router.addRoute(route)
router.beforeEach(leaveOverlays)
router.beforeEach(keepAccountsApart)
router.beforeResolve(connectFirst)
router.beforeResolve(signInFirst)

// A build has the sign-in in its page, where it stays.
const isDrawn = document.querySelector('#app')!.hasChildNodes()
const app = createApp(App, { isDrawn }).use(router)
await loadLanguage('pt_BR')
router.isReady().then(() => {
  app.mount('#app')
  heedBackKey()
  setTimeout(addSettingsRoutes)
})

// The first screen's own requests go first.
if (import.meta.env.PROD) setTimeout(() => prefetchScreens(router), 5_000)
