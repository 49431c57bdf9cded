import react from '@vitejs/plugin-react';
import { build, type Plugin } from 'vite';

export interface BundledScript {
  /** Where the pages find it, such as "/folder/script.js". */
  address: string;
  entry: string;
  /** Name of the global variable that holds what the script exports. */
  name: string;
  /** The last word on the source. */
  finish?: (source: string) => string;
}

/** Puts a script beside the application's own pages, in a build as in development. */
export function bundledScript(script: BundledScript): Plugin {
  return {
    name: script.name,

    configureServer(server) {
      server.middlewares.use(script.address, (_request, response, next) => {
        bundle(script)
          .then((source) => response.setHeader('Content-Type', 'text/javascript').end(source))
          .catch(next);
      });
    },

    async generateBundle() {
      this.emitFile({ type: 'asset', fileName: script.address.slice(1), source: await bundle(script) });
    },
  };
}

/** One file that needs nothing else. */
async function bundle({ entry, name, finish = (source) => source }: BundledScript): Promise<string> {
  const results = await build({
    configFile: false,
    logLevel: 'warn',
    plugins: [react()],
    // Libraries are left to decide for themselves otherwise.
    define: { 'process.env.NODE_ENV': '"production"' },
    build: {
      write: false,
      target: 'chrome120',
      // Sheets keep `light-dark()`.
      cssTarget: 'chrome123',
      lib: { entry, formats: ['iife'], name },
    },
  });
  const [file] = [results].flat().flatMap((result) => ('output' in result ? result.output : []));
  if (file?.type !== 'chunk') throw new Error(`The script ${name} was not built.`);
  return finish(file.code);
}
