import Typography from '@mui/material/Typography';
import type { CourseEntry } from '@velmora/pipeline/downloads';

import { Text } from './texts/index.ts';

interface ClassHeadingProps {
  book: CourseEntry;
  component: 'h1' | 'h2';
}

/** Names the book, and the course that uses it. */
export function ClassHeading({ book, component }: ClassHeadingProps) {
  const { courseName: course, sectionTitle: section } = book;
  return (
    <hgroup>
      <Typography variant="h2" component={component}>
        {book.book_title}
      </Typography>
      <Typography color="text.secondary">
        {typeof section === 'string' ? <Text id="classOf" values={{ course, section }} /> : course}
      </Typography>
    </hgroup>
  );
}
