import { Locale } from 'vant/es/locale'
import controlTexts from 'vant/es/locale/lang/pt-BR'
import { createApp } from 'vue'
import App from '@/app/App.vue'
import { router } from '@/app/router'
import { loadLanguage } from '@/messages'
import { useNavigation } from '@/services/feedback'
import '@/app/theme.css'

Locale.use('pt-BR', controlTexts)
useNavigation(path => router.push(path))

// The router fetches the first screen while the texts load.
const app = createApp(App).use(router)
await loadLanguage('pt_BR')
app.mount('#app')
