import Typography from '@mui/material/Typography';
import { AnnotationUtil } from '@velmora/annotations/library';
import type { NoteRecord } from '@velmora/annotations/sync';

interface QuoteProps {
  note: NoteRecord;
  /** In a button, whose name would leave out a block of its own. */
  component?: 'blockquote' | 'span';
}

/** The words that a note is about, marked in its colour. */
export function Quote({ note: { color, highlight }, component = 'blockquote' }: QuoteProps) {
  const type = AnnotationUtil.getTypes().find(({ colorName }) => colorName === color);
  const words = highlight?.selectedText as string | undefined;
  if (!words) return null;
  return (
    <Typography
      component={component}
      variant="body2"
      color="textSecondary"
      sx={{
        m: 0,
        paddingInlineStart: 1.25,
        borderInlineStart: `3px solid ${type?.lineColor ?? 'currentColor'}`,
        display: '-webkit-box',
        WebkitBoxOrient: 'vertical',
        WebkitLineClamp: 3,
        overflow: 'hidden',
        overflowWrap: 'anywhere',
      }}
    >
      {words}
    </Typography>
  );
}
