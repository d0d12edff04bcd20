import { fileURLToPath } from 'node:url'
import vue from '@vitejs/plugin-vue'
import { defineConfig } from 'vite'
import { heldVersion } from './scripts/heldVersion.ts'
import { joinedFiles } from './scripts/joinedFiles.ts'
import { preloadApp } from './scripts/preloadApp.ts'

// In development the sample server answers beside the pages.
const sampleServer = process.env.SAMPLE_SERVER
const sampleAddresses = '^/(keldoInterface|fileInterface|sample|pages|kqhg|outside|update)'

export default defineConfig({
  base: './',
  plugins: [
    vue({ features: { optionsAPI: false } }),
    heldVersion({ fetchedLater: ['platform/files/readPdf.ts'] }),
    preloadApp(),
  ],
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  build: {
    ...{ target: 'es2022', assetsInlineLimit: 0, chunkSizeWarningLimit: 600 },
    // Browsers that don't know such links fetch the files a moment later.
    modulePreload: { polyfill: false },
    rolldownOptions: {
      output: {
        codeSplitting: { groups: joinedFiles() },
        // Some names go on with all pages that need the file.
        chunkFileNames: ({ name }) => `assets/${name.split('~')[0]}-[hash].js`,
      },
    },
  },
  worker: { format: 'es' },
  // Its files find each other by their own addresses.
  optimizeDeps: { exclude: ['@sqlite.org/sqlite-wasm'] },
  server: { proxy: sampleServer ? { [sampleAddresses]: sampleServer } : {} },
})
