import Button from '@mui/material/Button';
import Menu from '@mui/material/Menu';
import MenuItem from '@mui/material/MenuItem';
import { getStore } from '@velmora/framework/stores';
import type { ApplicationLanguage } from '@velmora/framework/texts';
import { Check, Globe } from 'lucide-react';
import { observer } from 'mobx-react-lite';
import { useId, useState } from 'react';

import { useText } from '../texts/index.ts';

/** The choice of the language, for those who have no account menu yet. */
export const LanguageMenu = observer(function LanguageMenu() {
  const say = useText();
  const menuId = useId();
  const [anchor, setAnchor] = useState<HTMLElement | null>(null);
  const current = findCurrentLanguage();

  return (
    <>
      <Button
        color="secondary"
        startIcon={<Globe aria-hidden />}
        aria-label={`${say('header.language')}: ${current?.name ?? ''}`}
        aria-haspopup="menu"
        aria-expanded={anchor !== null}
        aria-controls={anchor ? menuId : undefined}
        onClick={(event) => setAnchor(event.currentTarget)}
      >
        {current?.name}
      </Button>
      <LanguageList id={menuId} anchor={anchor} onClose={() => setAnchor(null)} />
    </>
  );
});

interface LanguageListProps {
  id?: string;
  anchor: HTMLElement | null;
  onClose: () => void;
}

export const LanguageList = observer(function LanguageList({ id, anchor, onClose }: LanguageListProps) {
  const say = useText();
  const current = findCurrentLanguage();
  return (
    <Menu
      id={id}
      open={anchor !== null}
      anchorEl={anchor}
      onClose={onClose}
      anchorOrigin={{ vertical: 'bottom', horizontal: 'right' }}
      transformOrigin={{ vertical: 'top', horizontal: 'right' }}
      slotProps={{ list: { 'aria-label': say('header.language') } }}
    >
      {getStore('languages')!.available.map(({ code, name }) => (
        <MenuItem
          key={code}
          role="menuitemradio"
          aria-checked={code === current?.code}
          selected={code === current?.code}
          lang={code.slice(0, 2)}
          onClick={() => {
            onClose();
            getStore('languages')!.choose(code);
          }}
          sx={{ justifyContent: 'space-between', gap: 3 }}
        >
          {name}
          {code === current?.code && <Check aria-hidden />}
        </MenuItem>
      ))}
    </Menu>
  );
});

export function findCurrentLanguage(): ApplicationLanguage | undefined {
  const languages = getStore('languages')!;
  return languages.available.find(({ code }) => code === languages.language);
}
