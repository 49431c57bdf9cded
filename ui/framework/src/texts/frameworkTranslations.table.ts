import de from './locales/de.json';
import el from './locales/el.json';
import enGb from './locales/en-gb.json';
import en from './locales/en.json';
import esCo from './locales/es-co.json';
import esMx from './locales/es-mx.json';
import es from './locales/es.json';
import frCa from './locales/fr-ca.json';
import fr from './locales/fr.json';
import id from './locales/id.json';
import it from './locales/it.json';
import ja from './locales/ja.json';
import ko from './locales/ko.json';
import nl from './locales/nl.json';
import no from './locales/no.json';
import pl from './locales/pl.json';
import ptBr from './locales/pt-br.json';
import ru from './locales/ru.json';
import sv from './locales/sv.json';
import th from './locales/th.json';
import tr from './locales/tr.json';
import vi from './locales/vi.json';
import zhCn from './locales/zh-cn.json';
import zhHk from './locales/zh-hk.json';
import type { Translations } from './messageTables.ts';

/** The framework's own texts; several codes may share a table. */
export const frameworkTranslations = {
  de,
  el,
  'el-gr': el,
  en,
  'en-gb': enGb,
  es,
  'es-co': esCo,
  'es-mx': esMx,
  fr,
  'fr-ca': frCa,
  id,
  it,
  'it-it': it,
  ja,
  ko,
  nl,
  no,
  'no-no': no,
  pl,
  'pt-br': ptBr,
  ru,
  sv,
  'sv-se': sv,
  th,
  'th-th': th,
  tr,
  'tr-TR': tr,
  vi,
  'vi-vn': vi,
  'zh-cn': zhCn,
  'zh-hk': zhHk,
} satisfies Translations;
