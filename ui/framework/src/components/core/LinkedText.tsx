/** Brackets belong to an address in pairs only; a sentence's last sign does not. */
const WEB_ADDRESS =
  /((?:https?:\/\/|www\.)(?:\([^\s<>"()]*\)|[^\s<>"()])*(?:\([^\s<>"()]*\)|[^\s<>"'.,;:!?()\]]))/i;

/** A text with its web addresses as links; they open outside, for the page must stay. */
export function LinkedText({ text }: { text: string }) {
  // Splitting by a pattern with one group puts the addresses at the odd places.
  return text.split(WEB_ADDRESS).map((part, place) =>
    place % 2 === 0 ? (
      part
    ) : (
      <a
        key={place}
        href={/^www/i.test(part) ? `https://${part}` : part}
        target="_blank"
        rel="noopener noreferrer"
      >
        {part}
      </a>
    ),
  );
}
