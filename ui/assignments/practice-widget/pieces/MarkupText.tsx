import { useLayoutEffect, useRef } from 'react';

import { useWidgetSettings } from './WidgetContext.tsx';

interface MarkupTextProps {
  text: string;
  className?: string;
}

/** A text with markup and formulas, which the host draws as it draws its own. */
export function MarkupText({ text, className = '' }: MarkupTextProps) {
  const { drawText } = useWidgetSettings();
  const element = useRef<HTMLSpanElement>(null);
  useLayoutEffect(() => drawText(element.current!, text), [drawText, text]);
  return <span ref={element} className={`mcq-text ${className}`} dir="auto" />;
}
