import {
  coreMessageTables,
  FrameworkInternationalSupport,
  InternationalSupport,
  type Messages,
} from '@velmora/framework/texts';

/** What the page's message formatter knows in a language: the texts of the framework and its components. */
export function pageMessages(language: string): Messages {
  return {
    ...new InternationalSupport(coreMessageTables, language).getMessages(),
    ...FrameworkInternationalSupport.getInstance().getMessages(language),
  };
}
