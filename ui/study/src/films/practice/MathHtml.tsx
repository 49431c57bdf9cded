import { RichText } from '@velmora/framework/content';
import type { CSSProperties } from 'react';

interface MathHtmlProps {
  id?: string;
  markup?: string;
  className?: string;
  style?: CSSProperties;
}

/** How formulas begin, in either way to write them. */
const FORMULA = /<math|\\[([]/;

/** A question's text, which may hold pictures and formulas. */
export function MathHtml({ markup = '', ...paragraph }: MathHtmlProps) {
  return (
    // It may hold paragraphs of its own.
    <div {...paragraph}>
      <RichText markup={markup} isMath={FORMULA.test(markup)} />
    </div>
  );
}
