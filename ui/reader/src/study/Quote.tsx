import Box from '@mui/material/Box';
import Typography from '@mui/material/Typography';
import { AnnotationUtil, type ContentEntry } from '@velmora/annotations/library';
import { quotedWords } from '@velmora/annotations/notes';
import type { NoteRecord } from '@velmora/annotations/sync';
import { fromSharedAddress } from '@velmora/framework/connection';

interface QuoteProps {
  note: NoteRecord;
  /** In a button, whose name would leave out a block of its own. */
  component?: 'blockquote' | 'span';
}

/** The words or the picture that a note is about, marked in its colour. */
export function Quote({ note, component = 'blockquote' }: QuoteProps) {
  const { color, highlight } = note;
  const type = AnnotationUtil.getTypes().find(({ colorName }) => colorName === color);
  const words = quotedWords(note);
  const picture = findPicture(highlight?.content as ContentEntry[] | undefined);
  if (!words && !picture) return null;
  return (
    <Typography
      component={component}
      variant="body2"
      color="textSecondary"
      sx={{
        display: 'block',
        m: 0,
        paddingInlineStart: 1.25,
        borderInlineStart: `3px solid ${type?.lineColor ?? 'currentColor'}`,
        overflowWrap: 'anywhere',
      }}
    >
      {picture && (
        <Box
          component="img"
          loading="lazy"
          src={picture.src}
          alt={picture.alt}
          // What books draw is made for white paper.
          sx={{ display: 'block', maxWidth: '100%', maxHeight: 96, bgcolor: '#fff', borderRadius: 0.5 }}
        />
      )}
      {words && (
        <Box
          component="span"
          sx={{
            display: '-webkit-box',
            WebkitBoxOrient: 'vertical',
            WebkitLineClamp: 3,
            overflow: 'hidden',
          }}
        >
          {words}
        </Box>
      )}
    </Typography>
  );
}

/** The first one, as this device has it; of a film its poster. */
function findPicture(content: readonly ContentEntry[] = []) {
  for (const entry of content) {
    if (entry.type !== 'media') continue;
    const { alt, thumbnail, type, src } = entry.content;
    const address = fromSharedAddress((type === 'image' ? src : thumbnail?.src) ?? '');
    if (address) return { src: address, alt };
  }
  return undefined;
}
