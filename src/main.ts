import { Locale } from 'vant/es/locale'
import controlTexts from 'vant/es/locale/lang/pt-BR'
import { createApp } from 'vue'
import App from '@/app/App.vue'
import { prefetchScreens } from '@/app/prefetch'
import { router } from '@/app/router'
import { loadLanguage } from '@/messages'
import '@/app/theme.css'

Locale.use('pt-BR', controlTexts)

// A failed request has told the user already; what waited for it only ends.
addEventListener('unhandledrejection', event => {
  if (event.reason?.isAxiosError) event.preventDefault()
})

// The router fetches the first screen while the texts load.
const app = createApp(App).use(router)
await loadLanguage('pt_BR')
app.mount('#app')

// The first screen's own requests go first.
if (import.meta.env.PROD) setTimeout(() => prefetchScreens(router), 5_000)
