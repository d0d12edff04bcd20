import { mergeConfig, defineConfig } from 'vitest/config'
import base from './vite.config.ts'

export default mergeConfig(
  base,
  defineConfig({
    test: {
      environment: 'happy-dom',
      setupFiles: 'vitest.setup.ts',
      // Its controls import their styles.
      server: { deps: { inline: ['vant'] } },
      include: ['{src,server,scripts}/**/*.test.ts'],
      // Checks run side by side, on machines of any speed.
      testTimeout: 30_000,
      expect: { poll: { timeout: 20_000 } },
      // What a test leaves under way may fail when its page is gone, and says nothing about the app then.
      onUnhandledError: ({ message }) => !/ is not defined$|after the environment was torn down/.test(message),
    },
  }),
)
