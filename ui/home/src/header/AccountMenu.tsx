import Avatar from '@mui/material/Avatar';
import Divider from '@mui/material/Divider';
import IconButton from '@mui/material/IconButton';
import ListItemText from '@mui/material/ListItemText';
import Menu from '@mui/material/Menu';
import MenuItem from '@mui/material/MenuItem';
import { styled } from '@mui/material/styles';
import { getAccountMenuListItems } from '@velmora/framework/account';
import { getStore } from '@velmora/framework/stores';
import { ExternalLink, Globe, LogOut, UserRound } from 'lucide-react';
import { observer } from 'mobx-react-lite';
import { useId, useState } from 'react';

import { Text, useText } from '../texts/index.ts';
import { ConfirmDialog } from './ConfirmDialog.tsx';
import { findCurrentLanguage, LanguageList } from './LanguageMenu.tsx';

/** A picture of the name, not a text to be read. */
const Initials = styled('span')({
  fontSize: '0.875rem',
  fontWeight: 600,
  '&::before': { content: 'attr(data-initials)' },
});

export const AccountMenu = observer(function AccountMenu({ onSignOut }: { onSignOut: () => void }) {
  const say = useText();
  const menuId = useId();
  const [anchor, setAnchor] = useState<HTMLElement | null>(null);
  const [languageAnchor, setLanguageAnchor] = useState<HTMLElement | null>(null);
  /** Without a network nobody can sign in again: the books on this device would be out of reach. */
  const [isAsking, setAsking] = useState(false);
  const user = getStore('user')!;
  const close = () => setAnchor(null);
  // The profile may not be there yet on the first run.
  const name = user.firstName || user.lastName ? user.fullName : user.email;

  return (
    <>
      <IconButton
        aria-label={`${say('header.account')}: ${name}`}
        aria-haspopup="menu"
        aria-expanded={anchor !== null}
        aria-controls={anchor ? menuId : undefined}
        onClick={(event) => setAnchor(event.currentTarget)}
        sx={{ p: 0.5, marginInlineEnd: -0.5 }}
      >
        <Avatar
          sx={{ width: '2.25rem', height: '2.25rem', bgcolor: 'primary.main', color: 'primary.contrastText' }}
        >
          {user.initials ? <Initials data-initials={user.initials} /> : <UserRound />}
        </Avatar>
      </IconButton>
      <Menu
        id={menuId}
        open={anchor !== null}
        anchorEl={anchor}
        onClose={close}
        anchorOrigin={{ vertical: 'bottom', horizontal: 'right' }}
        transformOrigin={{ vertical: 'top', horizontal: 'right' }}
        slotProps={{ list: { 'aria-label': say('header.account') } }}
      >
        {getAccountMenuListItems(false, name).map((entry) => (
          // The account's pages are web pages: they open in the system's browser.
          <MenuItem
            key={entry.original}
            component="a"
            href={entry.url}
            target="_blank"
            rel="noopener"
            disabled={entry.disabled}
            onClick={close}
          >
            <ListItemText primary={entry.title} secondary={entry.subTitle} />
            <ExternalLink size="1rem" aria-hidden style={{ marginInlineStart: '2rem', opacity: 0.6 }} />
          </MenuItem>
        ))}
        <Divider />
        <MenuItem
          aria-haspopup="menu"
          onClick={() => {
            setLanguageAnchor(anchor);
            close();
          }}
        >
          <ListItemText primary={<Text id="header.language" />} secondary={findCurrentLanguage()?.name} />
          <Globe size="1rem" aria-hidden style={{ opacity: 0.6 }} />
        </MenuItem>
        <MenuItem
          onClick={() => {
            if (navigator.onLine) onSignOut();
            else {
              close();
              setAsking(true);
            }
          }}
        >
          <ListItemText>
            <Text id="header.signOut" />
          </ListItemText>
          <LogOut size="1rem" aria-hidden style={{ opacity: 0.6 }} />
        </MenuItem>
      </Menu>
      <ConfirmDialog
        isOpen={isAsking}
        title={<Text id="header.signOutOffline" />}
        text={<Text id="header.signOutOfflineText" />}
        action={<Text id="header.signOut" />}
        onClose={() => setAsking(false)}
        onConfirm={onSignOut}
      />
      <LanguageList anchor={languageAnchor} onClose={() => setLanguageAnchor(null)} />
    </>
  );
});
