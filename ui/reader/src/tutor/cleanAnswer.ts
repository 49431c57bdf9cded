import createPurifier, { type DOMPurify } from 'dompurify';

let purifier: DOMPurify | undefined;

/** What comes from the tutor, without anything that acts, asks for input, shows other pages or restyles ours. */
export function cleanAnswer(markup: string): string {
  purifier ??= makePurifier();
  return purifier.sanitize(markup, {
    USE_PROFILES: { html: true, mathMl: true },
    FORBID_TAGS: [
      'style',
      'form',
      'input',
      'button',
      'select',
      'textarea',
      'dialog',
      'audio',
      'video',
      'area',
    ],
    FORBID_ATTR: ['style', 'class', 'id', 'name'],
  });
}

function makePurifier(): DOMPurify {
  const made = createPurifier(window);
  made.addHook('uponSanitizeAttribute', (_element, attribute) => {
    // By this one class the view knows links to places in the book.
    attribute.forceKeepAttr = attribute.attrName === 'class' && attribute.attrValue === 'citationlink';
  });
  return made;
}
