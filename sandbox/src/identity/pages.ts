import { escapeMarkup } from '../../library/index.ts';

const STYLE = `
  :root { color-scheme: light; font: 16px/1.5 system-ui, sans-serif; color: #14252b; background: #f4f7f7; }
  body { margin: 0; min-height: 100vh; display: grid; place-items: center; }
  main { box-sizing: border-box; width: min(26rem, 100vw - 2rem); margin: 2rem 0; padding: 2.5rem;
    background: #fff; border-radius: 1rem; box-shadow: 0 .5rem 2rem #14252b14; }
  .brand { margin: 0 0 1.5rem; font-weight: 700; color: #005a70; }
  h1 { margin: 0 0 1.5rem; font-size: 1.5rem; line-height: 1.25; }
  label { display: block; margin: 0 0 .25rem; font-weight: 600; }
  input { box-sizing: border-box; width: 100%; margin: 0 0 1.25rem; padding: .625rem .75rem; font: inherit;
    border: 1px solid #788a91; border-radius: .5rem; }
  input[aria-invalid] { border-color: #b3261e; }
  .action { display: block; box-sizing: border-box; width: 100%; padding: .75rem; font: inherit; font-weight: 600;
    text-align: center; text-decoration: none; color: #fff; background: #005a70; border: 0; border-radius: .5rem;
    cursor: pointer; }
  .action:hover { background: #00414f; }
  :focus-visible { outline: 3px solid #6bc8de; outline-offset: 2px; }
  [role=alert] { margin: 0 0 1.25rem; padding: .75rem; color: #8c1d18; background: #fdecea; border-radius: .5rem; }
  .aside { margin: 1.25rem 0 0; text-align: center; }
  a { color: #005a70; }
`;

/** The form posts to the page's own address, whose query tells where to come back to. */
export function renderSignInPage({ username = '', isRefused = false } = {}): string {
  const invalid = isRefused ? ' aria-invalid="true" aria-describedby="refusal"' : '';
  return renderPage(
    'Sign in',
    `<form method="post">
      ${isRefused ? '<p id="refusal" role="alert">This e-mail address and password do not match. Try again.</p>' : ''}
      <label for="username">E-mail address</label>
      <input id="username" name="username" type="email" autocomplete="username" required
        value="${escapeMarkup(username)}"${isRefused ? '' : ' autofocus'}${invalid}>
      <label for="password">Password</label>
      <input id="password" name="password" type="password" autocomplete="current-password" required
        ${isRefused ? 'autofocus' : ''}${invalid}>
      <button class="action">Sign in</button>
    </form>
    <p class="aside"><a href="/ulmet/forgot-password">Forgotten your password?</a></p>`,
  );
}

export function renderMessagePage(
  title: string,
  text: string,
  action?: { label: string; address: string },
): string {
  const link = action
    ? `<a class="action" href="${escapeMarkup(action.address)}">${escapeMarkup(action.label)}</a>`
    : '';
  return renderPage(title, `<p>${escapeMarkup(text)}</p>${link}`);
}

function renderPage(title: string, content: string): string {
  return `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${title} | Velmora+</title>
<style>${STYLE}</style>
<main><p class="brand">Velmora+</p><h1>${title}</h1>${content}</main>
</html>`;
}
