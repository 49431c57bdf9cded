import MuiLink from '@mui/material/Link';
import Typography from '@mui/material/Typography';
import { getActiveBooks } from '@velmora/framework/books';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import { observer } from 'mobx-react-lite';
import { Link } from 'react-router';

import { shelf } from '../shelf/shelf.ts';
import { classKey, isClassOfInstructor } from './ClassRoom.ts';
import { Text } from './texts/index.ts';

interface ClassHeadingProps {
  book: CourseEntry;
  component: 'h1' | 'h2';
}

/** Names the book and the course that uses it, and leads to what the course does with its other books. */
export const ClassHeading = observer(function ClassHeading({ book, component }: ClassHeadingProps) {
  const { courseName: course, sectionTitle: section, course_id: courseId } = book;
  const others = getActiveBooks(shelf.entries).filter(
    (entry) => entry.course_id === courseId && entry.bookId !== book.bookId && isClassOfInstructor(entry),
  );
  return (
    <div>
      <Typography variant="h2" component={component}>
        {book.book_title}
      </Typography>
      <Typography>
        {typeof section === 'string' ? <Text id="classOf" values={{ course, section }} /> : course}
      </Typography>
      {others.length > 0 && (
        <Typography
          variant="body2"
          component="div"
          sx={{ display: 'flex', flexWrap: 'wrap', columnGap: 1.5 }}
        >
          <Text id="otherBooks" />
          {others.map((other) => (
            <MuiLink key={other.bookId} component={Link} to={`/classes/${classKey(other)}`}>
              {other.book_title}
            </MuiLink>
          ))}
        </Typography>
      )}
    </div>
  );
});
