import Typography from '@mui/material/Typography';
import { AnnotationUtil } from '@velmora/annotations/library';
import type { NoteRecord } from '@velmora/annotations/sync';

/** The words that a note is about, marked in its colour. */
export function Quote({ note: { color, highlight } }: { note: NoteRecord }) {
  const type = AnnotationUtil.getTypes().find(({ colorName }) => colorName === color);
  const words = highlight?.selectedText as string | undefined;
  if (!words) return null;
  return (
    <Typography
      component="blockquote"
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
