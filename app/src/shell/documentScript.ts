/** What runs in the windows' documents, each built from its own text alone. This process has no document. */
const scripts = import.meta.glob<(facts: never) => void>('../documents/*.ts', {
  eager: true,
  import: 'run',
});

/** The script as text, to be run in a document with the given facts. */
export function documentScript(
  name: 'bookDocument' | 'desktopManners' | 'keyHandover' | 'postForm' | 'pressKeys',
  facts: object,
): string {
  return `(${String(scripts[`../documents/${name}.ts`])})(${JSON.stringify(facts)})`;
}
