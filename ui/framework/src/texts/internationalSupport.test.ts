import { expect, test } from 'vitest';

import { coreMessageTables } from './coreMessages.ts';
import { InternationalSupport } from './internationalSupport.ts';

test.each([
  { locale: 'pt-BR', chosen: 'pt-BR', close: 'Fechar' },
  { locale: 'pt-br', chosen: 'en', close: 'Close' },
  { locale: 'FR-CA', chosen: 'fr-ca', close: 'Fermer' },
  { locale: 'zh-hant', chosen: 'zh', close: '关闭' },
  { locale: 'de-AT', chosen: 'de', close: 'Schließen' },
  { locale: 'en-AU', chosen: 'en', close: 'Close' },
  { locale: 'constructor', chosen: 'en', close: 'Close' },
  { locale: undefined, chosen: 'en', close: 'Close' },
])('chooses $chosen for $locale', ({ locale, chosen, close }) => {
  const support = new InternationalSupport(coreMessageTables, locale);
  expect(support.getLocale()).toBe(chosen);
  expect(support.getMessages().closeButtonText).toBe(close);
});

test('has no texts without tables', () => {
  const support = new InternationalSupport({}, 'de');
  expect([support.getLocale(), support.getMessages()]).toEqual(['en', {}]);
});
