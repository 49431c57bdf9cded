import Typography, { type TypographyProps } from '@mui/material/Typography';
import { type CSSProperties, type ElementType, useLayoutEffect, useRef } from 'react';
import { makeStyles } from 'tss-react/mui';

import { drawText } from './drawText.ts';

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
  const element = useRef<HTMLElement>(null);

  useLayoutEffect(() => {
    // The engine changes what is written here, so the drawing of the page must not.
    return element.current ? drawText(element.current, text) : undefined;
    // Another kind of element is a new one.
  }, [text, component]);

  return (
    <Typography {...props} component={component} ref={element} className={cx(classes.root, className)} />
  );
}
