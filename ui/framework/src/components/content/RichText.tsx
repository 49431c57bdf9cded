import { useLayoutEffect, useRef } from 'react';

import { MathUtil } from '../math/mathUtil.ts';
import { cleanMarkup } from './cleanMarkup.ts';
import { writeMarkup } from './markupText.ts';

export interface RichTextProps {
  markup: string;
  /** Whether the markup holds formulas. */
  isMath?: boolean;
}

/** Markup of a content text, cleaned, with its formulas typeset in place. */
export function RichText({ markup, isMath = false }: RichTextProps) {
  const element = useRef<HTMLSpanElement>(null);
  useLayoutEffect(() => {
    writeMarkup(element.current!, cleanMarkup(markup));
    if (isMath) void MathUtil.renderMath(element);
  }, [markup, isMath]);
  return <span ref={element} className={isMath ? 'math-text' : undefined} />;
}
