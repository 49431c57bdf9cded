import MuiLink from '@mui/material/Link';
import Typography from '@mui/material/Typography';
import { CourseInformation } from '@velmora/assignments/insights';
import type { CourseEntry } from '@velmora/pipeline/downloads';
import { observer } from 'mobx-react-lite';
import { Link } from 'react-router';

import { classKey } from '../ClassRoom.ts';
import { listFacts } from './courseFacts.ts';
import { listOtherBooks } from './otherBooks.ts';
import { useText } from './texts/index.ts';
import { useClassBook } from './useClassBook.ts';

/** Until the cover is here; the library's own picture is none of this application's files. */
const NO_PICTURE = 'data:image/svg+xml,%3Csvg xmlns="http://www.w3.org/2000/svg"/%3E';

/** Heads the page of a class, and leads to what the course does with its other books. */
export const ClassInformation = observer(function ClassInformation({ entry }: { entry: CourseEntry }) {
  const say = useText();
  const { book, open } = useClassBook(entry);
  const others = listOtherBooks(entry);
  return (
    <div>
      <CourseInformation
        data={{
          title: entry.courseName,
          metaData: listFacts(entry, say).map(({ label, info }) => ({ title: label, info })),
          subTitle: book.title,
          authors: book.author,
          coverImage: book.coverImage ?? NO_PICTURE,
        }}
        config={{ showMetaData: true }}
        actions={{ openBook: { text: say('openBook'), callback: open } }}
      />
      {others.length > 0 && (
        <Typography
          variant="body2"
          component="div"
          sx={{ display: 'flex', flexWrap: 'wrap', columnGap: 1.5, marginTop: 1 }}
        >
          {say('otherBooks')}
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
