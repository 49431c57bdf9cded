import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import visuallyHidden from '@mui/utils/visuallyHidden';
import { ArrowLeft } from 'lucide-react';
import { observer } from 'mobx-react-lite';
import { useLayoutEffect, useRef } from 'react';
import { Link, Navigate, useParams } from 'react-router';

import { PAGE_COLUMN } from '../header/PageHeader.tsx';
import { ScreenFrame } from '../header/ScreenFrame.tsx';
import { leave } from '../shelf/leave.ts';
import { shelf } from '../shelf/shelf.ts';
import { hasClass } from './ClassRoom.ts';
import { ClassTabs } from './ClassTabs.tsx';
import { ClassInformation } from './head/ClassInformation.tsx';
import { Text } from './texts/index.ts';

/** The page of one class. Whoever has no such class is led home. */
export const ClassScreen = observer(function ClassScreen() {
  const { courseId, bookId, tab } = useParams();
  const main = useRef<HTMLElement>(null);
  useLayoutEffect(() => main.current?.focus({ preventScroll: true }), []);

  // The list of books is still on its way.
  if (!shelf.entries) return shelf.hasFailed ? <Navigate to="/home" replace /> : null;
  const book = shelf.entries.find((entry) => entry.course_id === courseId && entry.bookId === bookId);
  if (!book || !hasClass(book)) return <Navigate to="/home" replace />;

  return (
    <ScreenFrame ref={main} onSignOut={() => void leave()}>
      <Box
        sx={{
          ...PAGE_COLUMN,
          display: 'grid',
          gap: 2,
          gridTemplateColumns: 'minmax(0, 1fr)',
          paddingBlock: 3,
        }}
      >
        <div>
          <h1 style={visuallyHidden}>
            <Text id="yourClass" />
          </h1>
          <Button component={Link} to="/home" startIcon={<ArrowLeft size="1.125rem" />}>
            <Text id="back" />
          </Button>
        </div>
        <ClassInformation entry={book} />
        <ClassTabs book={book} tab={tab} />
      </Box>
    </ScreenFrame>
  );
});
