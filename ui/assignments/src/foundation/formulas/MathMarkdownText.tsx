import Typography, { type TypographyProps } from '@mui/material/Typography';
import { escapeHtml } from '@velmora/framework/content';
import { type CSSProperties, type ElementType, useLayoutEffect, useMemo, useRef } from 'react';
import { makeStyles } from 'tss-react/mui';

import { type ConvertedText, convertText } from './markdown.ts';
import { typesetTogether } from './typesetTogether.ts';

interface MathMarkdownTextProps extends Omit<TypographyProps, 'children' | 'ref'> {
  text?: string | null;
  component?: ElementType;
  style?: CSSProperties;
}

const useStyles = makeStyles({ name: 'MathMarkdownText' })({
  root: {
    marginBlock: 0,
    overflowWrap: 'break-word',
    '& :is(p, div, h1, h2, h3, h4, h5, h6, ul, ol, li)': { marginBlock: 0 },
    '& img': { maxWidth: '100%' },
    // A long formula moves under the finger instead of widening the page.
    '& mjx-container[display="true"]': { overflowX: 'auto', overflowY: 'hidden' },
  },
});

/** A text with markdown and formulas, as questions, answers and topics have it. */
export function MathMarkdownText({ text, component = 'p', className, ...props }: MathMarkdownTextProps) {
  const { classes, cx } = useStyles();
  const { markup, hasFormulas } = useMemo(() => convert(text), [text]);
  const element = useRef<HTMLElement>(null);

  useLayoutEffect(() => {
    const place = element.current;
    if (!place) return undefined;
    // The engine changes what is written here, so the drawing of the page must not.
    place.innerHTML = markup;
    return hasFormulas ? typesetTogether(place) : undefined;
    // Another kind of element is a new one.
  }, [markup, hasFormulas, component]);

  return (
    <Typography {...props} component={component} ref={element} className={cx(classes.root, className)} />
  );
}

function convert(text?: string | null): ConvertedText {
  if (!text) return { markup: '', hasFormulas: false };
  try {
    return convertText(text);
  } catch (error) {
    console.error('Error processing content:', error);
    return { markup: escapeHtml(text), hasFormulas: false };
  }
}
