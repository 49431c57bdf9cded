import Box from '@mui/material/Box';
import { signOut } from '@velmora/pipeline';
import { useNavigate } from 'react-router';

import { AccountMenu } from './frame/AccountMenu.tsx';
import { LanguageMenu } from './frame/LanguageMenu.tsx';
import { PageHeader } from './frame/PageHeader.tsx';
import { BookShelf } from './shelf/BookShelf.tsx';
import { shelf } from './shelf/shelf.ts';

/** Where the user arrives: a header and below it one section after the other, the books being the last. */
export function HomeScreen() {
  const navigate = useNavigate();
  const leave = () => {
    shelf.close();
    signOut();
  };

  return (
    <Box sx={{ display: 'flex', flexDirection: 'column', height: '100%' }}>
      <PageHeader>
        <LanguageMenu />
        <AccountMenu onSignOut={leave} />
      </PageHeader>
      <Box component="main" sx={{ flex: 1, overflow: 'auto', scrollbarGutter: 'stable' }}>
        <Box sx={{ maxWidth: '90rem', marginInline: 'auto', padding: { xs: 3, lg: 5 } }}>
          <BookShelf onOpen={({ id }) => void navigate(`/books/${encodeURIComponent(id)}`)} />
        </Box>
      </Box>
    </Box>
  );
}
