import type { MessageTable } from '@velmora/framework/texts';

import ar from '../locales/ar.json';
import de from '../locales/de.json';
import el from '../locales/el.json';
import enGb from '../locales/en-gb.json';
import en from '../locales/en.json';
import esCo from '../locales/es-co.json';
import esLa from '../locales/es-la.json';
import es from '../locales/es.json';
import frCa from '../locales/fr-ca.json';
import fr from '../locales/fr.json';
import id from '../locales/id.json';
import it from '../locales/it.json';
import ja from '../locales/ja.json';
import ko from '../locales/ko.json';
import nl from '../locales/nl.json';
import no from '../locales/no.json';
import pl from '../locales/pl.json';
import ptBr from '../locales/pt-br.json';
import ru from '../locales/ru.json';
import sv from '../locales/sv.json';
import th from '../locales/th.json';
import tr from '../locales/tr.json';
import vi from '../locales/vi.json';
import zhHans from '../locales/zh-hans.json';
import zhHant from '../locales/zh-hant.json';

/** Message tables by locale code, in the form that `InternationalSupport` takes. */
export interface MediaTables {
  translations: Record<string, MessageTable> & { en: MessageTable };
}

/**
 * The codes are those of the language menu and of the tracks' languages. Other regions of a language take the
 * table of the language alone.
 */
export const mediaTranslations: MediaTables = {
  translations: {
    ar,
    de,
    'de-de': de,
    el,
    en,
    'en-gb': enGb,
    'en-us': en,
    es,
    'es-419': esLa,
    'es-co': esCo,
    'es-es': es,
    'es-la': esLa,
    'es-mx': esLa,
    fr,
    'fr-ca': frCa,
    'fr-fr': fr,
    id,
    it,
    'it-it': it,
    ja,
    ko,
    nb: no,
    nl,
    no,
    pl,
    pt: ptBr,
    'pt-br': ptBr,
    ru,
    sv,
    th,
    tr,
    'tr-tr': tr,
    vi,
    zh: zhHans,
    'zh-cn': zhHans,
    'zh-hans': zhHans,
    'zh-hant': zhHant,
    'zh-hk': zhHant,
    'zh-tw': zhHant,
  },
};
