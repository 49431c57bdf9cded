import { escapeMarkup } from './markup.ts';

/** Named sections in the markup that players read: hours, minutes, seconds and milliseconds. */
export function writeSections(sections: { name: string; begin: number }[]): string {
  const written = sections.map(({ name, begin }) => {
    const time = new Date(begin * 1000).toISOString().slice(11, 23).replace('.', ':');
    return `<section name="${escapeMarkup(name)}"><time>${time}</time></section>`;
  });
  return `<navigation>${written.join('')}</navigation>`;
}
