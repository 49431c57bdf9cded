import { playwright } from '@vitest/browser-playwright';
import { defineConfig } from 'vitest/config';
import { BaseSequencer, type TestSpecification } from 'vitest/node';

import { findBrowser } from './app/src/shell/findBrowser.mjs';
import { keepModules } from './scripts/keepModules.ts';
import { pagePlugins } from './scripts/pagePlugins.ts';

/** Waits end as soon as what they wait for is there; a busy machine takes its time. */
const PATIENCE = {
  restoreMocks: true,
  testTimeout: 60_000,
  hookTimeout: 60_000,
  expect: { poll: { timeout: 20_000 } },
  setupFiles: ['./tests/support/patience.ts'],
};

/** What looks at many components begins first; the end of the run would wait for it. */
class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]) {
    const isLong = ({ moduleId }: TestSpecification) => moduleId.includes('/states.page.test');
    return (await super.sort(files)).sort((a, b) => Number(isLong(b)) - Number(isLong(a)));
  }
}

/** `x.test.ts` runs in Node.js, `x.page.test.tsx` in the installed browser, `tests/` drives the whole application. */
export default defineConfig({
  test: {
    sequence: { sequencer: LongestFirst },
    projects: [
      {
        test: {
          name: 'node',
          ...PATIENCE,
          include: ['{app,ui,sandbox,scripts}/**/*.test.{ts,tsx}'],
          exclude: ['**/node_modules/**', '**/*.page.test.*'],
        },
      },
      {
        plugins: [
          ...pagePlugins(),
          // Only the whole run begins with a search for all packages.
          process.env.npm_lifecycle_event === 'test' && keepModules(),
        ],
        // Found only while tests run, a package would be bundled anew and React be there twice.
        optimizeDeps: {
          entries: ['{app,ui}/**/*.page.test.{ts,tsx}', 'ui/**/*.states.tsx', '!**/node_modules/**'],
        },
        test: {
          name: 'page',
          ...PATIENCE,
          setupFiles: [...PATIENCE.setupFiles, './tests/support/freshStorage.ts'],
          include: ['{app,ui}/**/*.page.test.{ts,tsx}'],
          exclude: ['**/node_modules/**'],
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            provider: playwright({
              // Media play by themselves, as in the application's own browser.
              launchOptions: {
                executablePath: findBrowser(),
                args: ['--autoplay-policy=no-user-gesture-required'],
              },
            }),
            instances: [{ browser: 'chromium' }],
          },
        },
      },
      {
        test: {
          name: 'application',
          include: ['tests/**/*.test.ts'],
          // Each runs a browser and more: they take turns with the rest, and half the machine is enough for them.
          sequence: { groupOrder: 1 },
          maxWorkers: '50%',
          ...PATIENCE,
          testTimeout: 300_000,
        },
      },
    ],
  },
});
