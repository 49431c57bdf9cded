import { defineMessages } from 'react-intl';

import { coreTranslations } from './coreTranslations.table.ts';

/** The core components' tables in the form that `InternationalSupport` takes. */
export const coreMessageTables = { translations: coreTranslations };

export const coreMessages = defineMessages({
  closeButtonText: {
    id: 'closeButtonText',
    description: 'this is close button text',
    defaultMessage: 'Close',
  },
  thumbNailAlt: {
    id: 'thumbNailAlt',
    description: 'this is alt text for default thumbnail image',
    defaultMessage: 'Preview Image',
  },
  next: { id: 'next', defaultMessage: 'Next Page' },
  previous: { id: 'previous', defaultMessage: 'Previous Page' },
  addNote: { id: 'addNote', defaultMessage: 'Add a note...' },
});
