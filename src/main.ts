import { createApp } from 'vue'
import App from '@/app/App.vue'
import { router } from '@/app/router'
import { useNavigation } from '@/services/feedback'
import '@/app/theme.css'

useNavigation(path => router.push(path))
createApp(App).use(router).mount('#app')
