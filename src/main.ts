import { createApp } from 'vue'
import App from './App.vue'
import { startApplication } from './core/window/application'
import { tellUncaught } from './core/window/uncaught'
import { holdVersion } from './platform/heldVersion'
import { addPages, setMissingPage, type Pages } from './platform/window/pages'
import { ignoreSecondTaps } from './platform/window/secondTap'
import { openFirstWindows, start } from './startup/start'
import './theme.css'

const areas = import.meta.glob<{ default: Pages }>('./**/pages.ts', { eager: true })
for (const area of Object.values(areas)) addPages(area.default ?? {})
setMissingPage(() => import('./components/notAvailable.vue'))

addEventListener('unhandledrejection', event => {
  event.preventDefault()
  tellUncaught(event.reason)
})

// iPhones show that something is pressed only on pages that listen to touches.
document.addEventListener('touchstart', () => {}, { passive: true })
ignoreSecondTaps()

startApplication(openFirstWindows)
start()

const app = createApp(App)
app.config.errorHandler = tellUncaught
app.mount('#app')
holdVersion()
