import { Framework, type UserStore } from '@velmora/framework';
import { signOut } from '@velmora/pipeline';
import Box from '@mui/material/Box';
import { observer } from 'mobx-react-lite';
import { useEffect } from 'react';
import { useNavigate } from 'react-router';

import { AccountMenu } from './frame/AccountMenu.tsx';
import { LanguageMenu } from './frame/LanguageMenu.tsx';
import { PageHeader } from './frame/PageHeader.tsx';
import { BookShelf } from './shelf/BookShelf.tsx';
import { Shelf } from './shelf/shelf.ts';

/** Outlives the screen, so that coming back from a book shows the same shelf at once. */
const shelf = new Shelf();

/** Where the user arrives: a header and below it one section after the other, the books being the last. */
export const HomeScreen = observer(function HomeScreen() {
  const navigate = useNavigate();
  const { id: userId } = Framework.getStoreRegistry().getStore<UserStore>('user')!;

  useEffect(() => {
    if (userId) shelf.open(userId);
  }, [userId]);

  const leave = () => {
    signOut();
    shelf.close();
    void navigate('/login', { replace: true });
  };

  return (
    <>
      <PageHeader>
        <LanguageMenu />
        <AccountMenu onSignOut={leave} />
      </PageHeader>
      <Box component="main" sx={{ maxWidth: '90rem', marginInline: 'auto', padding: { xs: 3, lg: 5 } }}>
        <BookShelf shelf={shelf} onOpen={({ id }) => void navigate(`/books/${encodeURIComponent(id)}`)} />
      </Box>
    </>
  );
});
