import { beforeEach, describe, expect, test, vi } from 'vitest';

const TRANSLATIONS = {
  'en-us': { hello: 'Hello {name}', 'common.OK': 'Okay' },
  'es-la': { hello: 'Hola {name}' },
};

const frameworkTables = import.meta.glob<Record<string, string>>('./locales/*.json', {
  eager: true,
  import: 'default',
});

/** The catalogue of a page that has just been loaded. */
let { FrameworkInternationalSupport } = await import('./frameworkInternationalSupport.ts');
let { loadTexts } = await import('./catalogue.tsx');
beforeEach(async () => {
  vi.resetModules();
  ({ FrameworkInternationalSupport } = await import('./frameworkInternationalSupport.ts'));
  ({ loadTexts } = await import('./catalogue.tsx'));
});

function fillCatalogue(pseudoLocaleCode: string | null = null) {
  const catalogue = FrameworkInternationalSupport.getInstance();
  catalogue.setDefaultLang('en-us');
  catalogue.setTranslations({ ...TRANSLATIONS });
  catalogue.setPseudoLocaleCode(pseudoLocaleCode);
  catalogue.checkValidity();
  return catalogue;
}

test('there is one catalogue a page', () => {
  const catalogue = FrameworkInternationalSupport.getInstance();
  expect(FrameworkInternationalSupport.getInstance()).toBe(catalogue);
  expect(() => new FrameworkInternationalSupport()).toThrow('Singleton: use getInstance() method instead');
});

test('refuses to work without a default language and its texts', () => {
  const catalogue = FrameworkInternationalSupport.getInstance();
  expect(() => catalogue.checkValidity()).toThrow('Default Language not set - use setDefaultLang()');
  catalogue.setDefaultLang('fr-fr');
  catalogue.setTranslations({ ...TRANSLATIONS });
  expect(() => catalogue.checkValidity()).toThrow(
    'Translation for default language missing - use setTranslations()',
  );
});

test.each([
  { code: 'es-la', button: 'Continuar', hello: 'Hola {name}' },
  { code: 'es-ar', button: 'Continuar', hello: 'Hello {name}' },
  { code: 'el-gr', button: 'Συνέχεια', hello: 'Hello {name}' },
  { code: 'pt-pt', button: 'Continue', hello: 'Hello {name}' },
  { code: 'tr-TR', button: 'Devam', hello: 'Hello {name}' },
  { code: 'tr-tr', button: 'Devam', hello: 'Hello {name}' },
  { code: undefined, button: 'Continue', hello: 'Hello {name}' },
])('lays the texts of the application over its own for $code', async ({ code, button, hello }) => {
  const catalogue = fillCatalogue();
  expect(catalogue.getMessages(code)).toMatchObject({ 'common.CONTINUE': 'Continue', hello });
  await loadTexts(code ?? '');
  expect(catalogue.getMessages(code)).toMatchObject({ 'common.CONTINUE': button, hello });
});

test("an application's text wins over one of the framework", async () => {
  const catalogue = fillCatalogue();
  await loadTexts('es-la');
  expect(catalogue.getDefaultMessages()['common.OK']).toBe('Okay');
  expect(catalogue.getMessages('es-la')['common.OK']).toBe('Aceptar');
});

describe('pseudo-translation', () => {
  test('serves the texts of both catalogues under its code', () => {
    const messages = fillCatalogue('pt').getMessages('pt');
    expect(messages).toMatchObject({
      hello: expect.stringMatching(/^\[!![^a-z]+ \{name\}.{3}!!\]$/i),
      'errors.HTTP_403_TITLE': expect.stringMatching(/^\[!![^a-z]+!!\]$/i),
      'browser.check.BROWSER_MESSAGE_TITLE': expect.stringContaining('(<<name>>)'),
    });
  });

  test('keeps arguments whole, with all that they enclose', () => {
    const text = '{count, plural, one {# book} other {{count} books}} <b>now</b>';
    const { text: pseudo } = FrameworkInternationalSupport.createPseudoLocaleMessages({ text });
    expect(pseudo).toContain('{count, plural, one {# book} other {{count} books}} <b>');
    expect(pseudo).not.toContain('now');
  });
});

test.each(Object.entries(frameworkTables))(
  '%s says everything, with the same marks to fill in',
  (_path, table) => {
    const marks = (texts: Record<string, string> = {}) =>
      Object.fromEntries(Object.entries(texts).map(([id, text]) => [id, text.match(/<<\w+>>/g)]));
    expect(marks(table)).toEqual(marks(frameworkTables['./locales/en.json']));
    expect(Object.values(table)).not.toContain('');
  },
);
