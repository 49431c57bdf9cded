/** Where the capitals, the small letters and the digits of an alphabet begin among the signs of mathematics. */
const ALPHABETS: Record<string, { A: number; a: number; 0?: number; Α?: number; α?: number }> = {
  bold: { A: 0x1d400, a: 0x1d41a, 0: 0x1d7ce, Α: 0x1d6a8, α: 0x1d6c2 },
  italic: { A: 0x1d434, a: 0x1d44e, Α: 0x1d6e2, α: 0x1d6fc },
  'bold-italic': { A: 0x1d468, a: 0x1d482, 0: 0x1d7ce, Α: 0x1d71c, α: 0x1d736 },
  script: { A: 0x1d49c, a: 0x1d4b6 },
  'bold-script': { A: 0x1d4d0, a: 0x1d4ea },
  fraktur: { A: 0x1d504, a: 0x1d51e },
  'bold-fraktur': { A: 0x1d56c, a: 0x1d586 },
  'double-struck': { A: 0x1d538, a: 0x1d552, 0: 0x1d7d8 },
  'sans-serif': { A: 0x1d5a0, a: 0x1d5ba, 0: 0x1d7e2 },
  'bold-sans-serif': { A: 0x1d5d4, a: 0x1d5ee, 0: 0x1d7ec, Α: 0x1d756, α: 0x1d770 },
  'sans-serif-italic': { A: 0x1d608, a: 0x1d622 },
  'sans-serif-bold-italic': { A: 0x1d63c, a: 0x1d656, Α: 0x1d790, α: 0x1d7aa },
  monospace: { A: 0x1d670, a: 0x1d68a, 0: 0x1d7f6 },
};

/** Letters that had a place of their own before the others came; theirs in the alphabet is empty. */
const ELDERS: Record<string, string> = {
  italic: 'hℎ',
  script: 'BℬEℰFℱHℋIℐLℒMℳRℛeℯgℊoℴ',
  fraktur: 'CℭHℌIℑRℜZℨ',
  'double-struck': 'CℂHℍNℕPℙQℚRℝZℤ',
};

/** Writes bold vectors, double-struck sets and the like, of which the browser knows upright letters only. */
export function writeLetters(token: Element): void {
  const variant = token.getAttribute('mathvariant') ?? inheritVariant(token);
  const alphabet = ALPHABETS[variant];
  if (!alphabet || token.children.length > 0) return;
  if (token.localName === 'mtext') {
    // Words stay words, which can be searched and copied.
    const { style } = token as MathMLElement;
    if (variant.includes('bold')) style.fontWeight ||= 'bold';
    if (variant.includes('italic')) style.fontStyle ||= 'italic';
    return;
  }
  const elders = ELDERS[variant] ?? '';
  const write = (letter: string) => {
    const place = elders.indexOf(letter);
    if (place >= 0) return elders[place + 1]!;
    for (const [first, last] of ['AZ', 'az', '09', 'ΑΩ', 'αω']) {
      const start = alphabet[first as keyof typeof alphabet];
      if (start && letter >= first! && letter <= last!) {
        return String.fromCodePoint(start + letter.charCodeAt(0) - first!.charCodeAt(0));
      }
    }
    return letter;
  };
  const text = token.textContent.trim();
  const written = Array.from(text, write).join('');
  if (written !== text) token.textContent = written;
}

function inheritVariant(token: Element): string {
  return token.closest('mstyle[mathvariant]')?.getAttribute('mathvariant') ?? '';
}
