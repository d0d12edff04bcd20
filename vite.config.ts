import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import { defineConfig } from 'vite'
import { heldVersion } from './scripts/heldVersion.ts'
import { preloadApp } from './scripts/preloadApp.ts'

// In development the sample server answers beside the pages.
const sampleServer = process.env.SAMPLE_SERVER
const sampleAddresses = '^/(keldoInterface|fileInterface|sample|pages|kqhg|outside|update)'

export default defineConfig({
  base: './',
  plugins: [vue(), heldVersion({ fetchedLater: ['platform/readPdf.ts'] }), preloadApp()],
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  build: { target: 'es2022', assetsInlineLimit: 0, chunkSizeWarningLimit: 600 },
  worker: { format: 'es' },
  // Its files find each other by their own addresses.
  optimizeDeps: { exclude: ['@sqlite.org/sqlite-wasm'] },
  server: { proxy: sampleServer ? { [sampleAddresses]: sampleServer } : {} },
})
