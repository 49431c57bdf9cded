interface Recording {
  host: string;
  script: string;
  organization: string;
}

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

/**
 * The loader of the session-recording service as script text. A page puts it in word for word: the main
 * process lets this text run there, and no other.
 */
export function recordingLoader({ host, script, organization }: Recording): string {
  // A script element ends at "</script", wherever it stands.
  const settings = JSON.stringify({ host, script, organization, namespace: 'FS' }).replaceAll('<', '\\u003c');
  return `${LOADER}(window, document, ${settings});`;
}
