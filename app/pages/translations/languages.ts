import type { ApplicationLanguage } from '@velmora/framework';

import de from './de.json';
import en from './en.json';
import es from './es.json';
import fr from './fr.json';
import it from './it.json';
import tr from './tr.json';

declare global {
  interface MessageCatalogues {
    application: typeof en;
  }
}

/** The languages in the order of the language menu; the first is the one to fall back on. */
export const languages = [
  { code: 'en-us', name: 'English (US)', messages: en },
  { code: 'fr-fr', name: 'Français (France)', messages: fr },
  { code: 'fr-ca', name: 'Français (Canada)', messages: fr },
  { code: 'es-la', name: 'Español (Latinoamérica)', messages: es },
  { code: 'it-it', name: 'Italiano', messages: it },
  { code: 'de-de', name: 'Deutsch', messages: de },
  { code: 'tr-tr', name: 'Türkçe', messages: tr },
] satisfies ApplicationLanguage[];
