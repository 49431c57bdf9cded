import { useEffect, useMemo, useRef } from 'react';

import { MathUtil } from '../math/mathUtil.ts';
import { cleanMarkup } from './cleanMarkup.ts';

export interface RichTextProps {
  markup: string;
  /** Whether the markup holds formulas. */
  isMath?: boolean;
}

/** Markup of a content text, cleaned, with its formulas typeset in place. */
export function RichText({ markup, isMath = false }: RichTextProps) {
  const element = useRef<HTMLSpanElement>(null);
  const html = useMemo(() => ({ __html: cleanMarkup(markup) }), [markup]);
  useEffect(() => {
    if (isMath) void MathUtil.renderMath(element);
  }, [html, isMath]);
  return <span ref={element} className={isMath ? 'math-text' : undefined} dangerouslySetInnerHTML={html} />;
}
