import { getMainProcess } from '@velmora/framework/connection';

import { getTavolinUrl } from '../../services/addresses.ts';

interface SignIn {
  env: string;
  token: string;
  /** The language that the user wants to learn. */
  lang: string;
  openLinkInNewTab: boolean;
}

/** Hands the user over to the language application, which takes the token by a form alone. */
export function signInToLearn({ env, token, lang, openLinkInNewTab }: SignIn): void {
  // Nobody is signed in who could be handed over.
  if (!token) return;
  const address = getTavolinUrl(env, 'v1', 'auth', 'signin-velmora');
  const fields = {
    token,
    target_lang: lang,
    mother_lang: 'en_gb',
    ...(env === 'prod' ? {} : { staging: '1' }),
  };
  if (openLinkInNewTab) getMainProcess().notify('post-to-new-window', { address, fields });
  else postFrom(document, address, fields);
}

function postFrom(page: Document, address: string, fields: Record<string, string>): void {
  const form = page.createElement('form');
  form.method = 'POST';
  form.action = address;
  for (const [name, value] of Object.entries(fields)) {
    form.append(Object.assign(page.createElement('input'), { type: 'hidden', name, value }));
  }
  page.body.append(form);
  form.submit();
  // What is sent is settled by now, and the token stays in no page.
  form.remove();
}
