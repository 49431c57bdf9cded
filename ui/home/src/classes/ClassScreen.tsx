import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import visuallyHidden from '@mui/utils/visuallyHidden';
import { signOut } from '@velmora/session';
import { ArrowLeft } from 'lucide-react';
import { observer } from 'mobx-react-lite';
import { useLayoutEffect, useRef } from 'react';
import { Link, Navigate, useParams } from 'react-router';

import { AccountMenu } from '../header/AccountMenu.tsx';
import { PAGE_COLUMN, PageHeader } from '../header/PageHeader.tsx';
import { shelf } from '../shelf/shelf.ts';
import { hasClass } from './ClassRoom.ts';
import { ClassTabs } from './ClassTabs.tsx';
import { ClassInformation } from './head/ClassInformation.tsx';
import { Text } from './texts/index.ts';
import { useKeptPlace } from './useKeptPlace.ts';

/** The page of one class. Whoever has no such class is led home. */
export const ClassScreen = observer(function ClassScreen() {
  const { courseId, bookId, tab } = useParams();
  const main = useRef<HTMLElement>(null);
  useLayoutEffect(() => main.current?.focus({ preventScroll: true }), []);
  useKeptPlace(main);

  // The list of books is still on its way.
  if (!shelf.entries) return shelf.hasFailed ? <Navigate to="/home" replace /> : null;
  const book = shelf.entries.find((entry) => entry.course_id === courseId && entry.bookId === bookId);
  if (!book || !hasClass(book)) return <Navigate to="/home" replace />;

  const leave = () => {
    shelf.close();
    signOut();
  };
  return (
    <Box sx={{ display: 'flex', flexDirection: 'column', height: '100%' }}>
      <PageHeader>
        <AccountMenu onSignOut={leave} />
      </PageHeader>
      <Box
        component="main"
        ref={main}
        tabIndex={-1}
        // Texts for screen readers alone stay in the part that scrolls.
        sx={{
          position: 'relative',
          flex: 1,
          overflow: 'auto',
          scrollbarGutter: 'stable',
          outline: 'none',
        }}
      >
        <Box sx={{ ...PAGE_COLUMN, display: 'grid', gap: 2, paddingBlock: 3 }}>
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
      </Box>
    </Box>
  );
});
