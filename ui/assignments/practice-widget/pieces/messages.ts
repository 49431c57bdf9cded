import en from '../locales/en.json';

export type MessageId = keyof typeof en;
type Table = Partial<Record<MessageId, string>>;
export type MessageValues = Readonly<Record<string, string | number>>;

const TABLES = Object.fromEntries(
  Object.entries(import.meta.glob<Table>('../locales/*.json', { eager: true, import: 'default' })).map(
    ([path, table]) => [path.replace(/^.*\/|\.json$/g, ''), table],
  ),
);

/** The text in the language of the locale, else the English one, with its placeholders filled. */
export function lookUp(locale: string, id: MessageId, values: MessageValues = {}): string {
  const text = TABLES[toTableCode(locale)]?.[id] || en[id];
  return text.replace(/\{(\w+)\}/g, (placeholder, name: string) => String(values[name] ?? placeholder));
}

/** Spanish has two tables: that of Spain, and one for the Americas. */
function toTableCode(locale: string): string {
  const [language = '', region = 'es'] = locale.toLowerCase().split(/[-_]/);
  if (language === 'es') return region === 'es' ? 'es' : 'es-419';
  return ['no', 'nn'].includes(language) ? 'nb' : language;
}
