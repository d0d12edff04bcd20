import { createApp } from 'vue'
import App from './App.vue'
import { startApplication } from './core/application'
import { addPages, setMissingPage, type Pages } from './platform/pages'
import { WindowClosed } from './platform/PlatformWindow'
import { openFirstWindows, start } from './startup/start'
import './theme.css'

const areas = import.meta.glob<{ default: Pages }>('./**/pages.ts', { eager: true })
for (const area of Object.values(areas)) addPages(area.default ?? {})
setMissingPage(() => import('./components/notAvailable.vue'))

// What a closed window was waiting for has nobody left to tell.
addEventListener('unhandledrejection', event => {
  if (event.reason instanceof WindowClosed) event.preventDefault()
})

startApplication(openFirstWindows)
start()

const app = createApp(App)
app.config.errorHandler = error => {
  if (!(error instanceof WindowClosed)) console.error(error)
}
app.mount('#app')
