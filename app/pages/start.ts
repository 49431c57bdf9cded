import { pageTexts } from './texts/index.ts';

/** The main page. Without it the window would stay empty, so a start that fails says so. */
const load = () => import('./main.tsx');
// What a change of the network has cut short comes at the next attempt; any other failure stays the same.
load()
  .catch(load)
  .catch(async (error: unknown) => {
    console.error('The main page did not start:', error);
    await pageTexts.load(navigator.language);
    showFailure();
  });

/** Drawn by hand: whatever else draws pages may be what has failed. */
function showFailure(): void {
  const say = pageTexts.say(navigator.language);
  const main = document.createElement('main');
  main.style.cssText = 'display: grid; place-content: center; justify-items: center; min-height: 100vh';
  const title = document.createElement('h1');
  title.textContent = say('startFailed');
  const hint = document.createElement('p');
  hint.textContent = say('startFailedHint');
  const button = document.createElement('button');
  button.textContent = say('tryAgain');
  button.addEventListener('click', () => location.reload());
  main.append(title, hint, button);

  const style = Object.assign(document.createElement('link'), { rel: 'stylesheet', href: '/notice.css' });
  document.body.replaceChildren(style, main);
}
