import { env } from '../../platform/environment/env.ts';

/** Runs in the page as text, so it uses nothing from around it. Calls wait in `q` until the script is there. */
const LOADER = `(function (window, document, settings) {
  var name = settings.namespace;
  if (window[name]) return;
  var queue = (window[name] = function () {
    queue.q.push(arguments);
  });
  queue.q = [];
  queue.settings = settings;
  var script = document.createElement('script');
  script.async = true;
  script.crossOrigin = 'anonymous';
  script.src = 'https://' + settings.script;
  var first = document.getElementsByTagName('script')[0];
  first.parentNode.insertBefore(script, first);
})`;

/** The loader of the session-recording service as script text; empty for an installation without one. */
export function getFullStoryScript(): string {
  const recording = env.SESSION_RECORDING;
  if (!recording) return '';
  const { host, script, organization } = recording;
  // A script element ends at "</script", wherever it stands.
  const settings = JSON.stringify({ host, script, organization, namespace: 'FS' }).replaceAll('<', '\\u003c');
  return `${LOADER}(window, document, ${settings});`;
}
