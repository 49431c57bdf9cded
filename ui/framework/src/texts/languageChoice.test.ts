import { expect, test } from 'vitest';

import { chooseLanguage } from './languageChoice.ts';

const AVAILABLE = ['en-us', 'fr-fr', 'fr-ca', 'es-la', 'pt'];

test.each([
  { name: 'the address before the browser', fromAddress: 'fr-ca', browser: ['es'], language: 'fr-ca' },
  { name: 'an address in capitals', fromAddress: 'FR_CA', browser: ['es'], language: 'fr-ca' },
  { name: 'the browser for an unknown address', fromAddress: 'xx', browser: ['fr-CA'], language: 'fr-ca' },
  { name: 'the first language with texts', browser: ['ja', 'es-MX', 'en'], language: 'es-la' },
  { name: 'the first region of a language', browser: ['fr-CH'], language: 'fr-fr' },
  { name: 'the default without any match', browser: ['ja'], language: 'es-la', defaultLanguage: 'es-la' },
  { name: 'the test locale when the address names it', fromAddress: 'pt', browser: ['fr'], language: 'pt' },
  { name: 'no test locale for Portuguese', fromAddress: 'pt-br', browser: ['pt', 'fr'], language: 'fr-fr' },
  {
    name: "only the browser's first language under pellumMVP",
    fromAddress: 'es-la',
    browser: ['fr-FR', 'es'],
    pellumMVP: true,
    language: 'fr-fr',
  },
  { name: 'English under pellumMVP', browser: ['ja', 'fr'], pellumMVP: true, language: 'en-us' },
])(
  'takes $name',
  ({ fromAddress = null, browser, defaultLanguage = 'en-us', pellumMVP = false, language }) => {
    const question = {
      fromAddress,
      browserLanguages: browser,
      available: AVAILABLE,
      testLocale: 'pt',
      defaultLanguage,
    };
    expect(chooseLanguage({ ...question, pellumMVP, log: () => {} })).toBe(language);
  },
);
