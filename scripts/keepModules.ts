import type { Plugin } from 'vite';

/** Lets the browser keep the modules that a test has fetched for the next one, as no file changes meanwhile. */
export function keepModules(): Plugin {
  return {
    name: 'keep-modules',
    configureServer({ middlewares }) {
      middlewares.use((_request, response, next) => {
        const setHeader = response.setHeader.bind(response);
        response.setHeader = (name, value) => setHeader(name, value === 'no-cache' ? 'max-age=3600' : value);
        next();
      });
    },
  };
}
