/** A stretch of a text that can be copied into a letter. */
export interface Segment {
  id?: string | number;
  text?: string;
  isLink?: boolean;
  href?: string;
  /** What stands for the link in the copied text. */
  copyText?: string;
}

export interface Instructions {
  title?: string;
  subInstructions?: readonly { id?: string | number; segments?: readonly Segment[]; details?: string }[];
  mainText?: string;
  footerPrefix?: string;
  footerUrl?: string;
  footerLinkText?: string;
  copyText?: string;
  CTA?: string;
  copiedCTA?: string;
}

/** "Course page [https://…]": a letter may lose its links. */
export function formatLinkCopyText(text = '', address = ''): string {
  return `${text} [${address}]`;
}

export function toCopiedLink({ text, href, copyText }: Segment): string {
  return copyText || formatLinkCopyText(text, href);
}

export function toFooterLink({ footerUrl = '', footerLinkText }: Instructions): Segment {
  return { isLink: true, text: footerLinkText ?? footerUrl, href: footerUrl };
}

/** The instructions as plain text. */
export function toCopiedText(instructions: Instructions): string {
  const { subInstructions = [], mainText = '', footerUrl, footerPrefix = '', copyText } = instructions;
  if (subInstructions.length > 0) {
    return subInstructions
      .map(({ segments = [], details = '' }) =>
        segments.length > 0
          ? segments.map((one) => (one.isLink ? toCopiedLink(one) : (one.text ?? ''))).join('')
          : details,
      )
      .join('');
  }
  if (copyText) return copyText;
  return footerUrl ? `${mainText}\n\n${footerPrefix}${toCopiedLink(toFooterLink(instructions))}` : mainText;
}
