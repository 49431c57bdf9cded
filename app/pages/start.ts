import en from './translations/en.json';
import { languages } from './translations/languages.ts';

/** Starts the main page. Without one the window would stay empty, so a start that fails says so. */
import('./main.tsx').catch((error: unknown) => {
  console.error('The main page did not start:', error);
  showFailure();
});

/** Drawn by hand: whatever else draws pages may be what has failed. */
function showFailure(): void {
  const language = navigator.language.slice(0, 2);
  const messages = languages.find(({ code }) => code.startsWith(language))?.messages ?? en;
  const main = document.createElement('main');
  main.style.cssText = 'display: grid; place-content: center; justify-items: center; min-height: 100vh';
  const title = document.createElement('h1');
  title.textContent = messages['frame.startFailed'];
  const hint = document.createElement('p');
  hint.textContent = messages['frame.startFailedHint'];
  const button = document.createElement('button');
  button.textContent = messages['shelf.tryAgain'];
  button.addEventListener('click', () => location.reload());
  main.append(title, hint, button);
  const style = Object.assign(document.createElement('link'), { rel: 'stylesheet', href: '/notice.css' });
  document.body.replaceChildren(style, main);
}
