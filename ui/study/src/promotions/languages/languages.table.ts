export interface LanguageEntry {
  /** The language application's own code. */
  lang: string;
  /** The English name, by which pictures of flags are called, too. */
  title: string;
  greet: string;
  /** Why the language stands where it does: "Recent" for one that was picked lately. */
  source?: string;
}

const entry = (lang: string, title: string, greet: string): LanguageEntry => ({ lang, title, greet });

/** In the order in which they are offered while none has been picked. */
export const defaultLanguagesList: readonly LanguageEntry[] = [
  entry('es', 'Spanish', 'Hola'),
  entry('fr', 'French', 'Bonjour'),
  entry('ko', 'Korean', '여보세요'),
  entry('ja', 'Japanese', 'こんにちは'),
  entry('de', 'German', 'Hallo'),
  entry('en_us', 'English', 'Hello'),
  entry('zh', 'Chinese', '你好'),
  entry('ru', 'Russian', 'Привет'),
  entry('it', 'Italian', 'Ciao'),
  entry('ar', 'Arabic', 'مرحبًا'),
  entry('br', 'Portuguese-Brazil', 'Olá'),
  entry('th', 'Thai', 'สวัสดี'),
  entry('tl', 'Tagalog', 'Kamusta'),
  entry('fa', 'Persian', 'سلام'),
  entry('tr', 'Turkish', 'Merhaba'),
  entry('he', 'Hebrew', 'שלום'),
  entry('pt', 'Portuguese', 'Olá'),
  entry('ca', 'Catalan', 'Hola'),
  entry('la', 'Latin', 'Salve'),
  entry('nl', 'Dutch', 'Hallo'),
  entry('sv', 'Swedish', 'Hej'),
  entry('nb', 'Norwegian', 'Hallo'),
  entry('da', 'Danish', 'Hej'),
  entry('fi', 'Finnish', 'Hei'),
  entry('lv', 'Latvian', 'Sveiki'),
  entry('lt', 'Lithuanian', 'Sveiki'),
  entry('el', 'Greek', 'γεια'),
  entry('ro', 'Romanian', 'Buna ziua'),
  entry('af', 'Afrikaans', 'Hallo'),
  entry('hr', 'Croatian', 'zdravo'),
  entry('pl', 'Polish', 'Witaj'),
  entry('bg', 'Bulgarian', 'Здравейте'),
  entry('cz', 'Czech', 'Ahoj'),
  entry('sk', 'Slovak', 'Ahoj'),
  entry('hu', 'Hungarian', 'Helló'),
  entry('ua', 'Ukrainian', 'Привіт'),
  entry('vi', 'Vietnamese', 'Xin chào'),
  entry('hi', 'Hindi', 'नमस्ते'),
  entry('bn', 'Bengali', 'হ্যালো'),
  entry('id', 'Indonesian', 'Halo'),
];

const STANDARD_TAGS: Readonly<Record<string, string>> = { en_us: 'en', br: 'pt-BR', cz: 'cs', ua: 'uk' };

/** The language as the platform calls it. */
export const toStandardTag = (lang: string) =>
  Object.hasOwn(STANDARD_TAGS, lang) ? STANDARD_TAGS[lang]! : lang;
