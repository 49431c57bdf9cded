import Button from '@mui/material/Button';
import Menu from '@mui/material/Menu';
import MenuItem from '@mui/material/MenuItem';
import { getStore } from '@velmora/framework/stores';
import { Check, Globe } from 'lucide-react';
import { observer } from 'mobx-react-lite';
import { useId, useState } from 'react';

import { useText } from '../texts/index.ts';

export const LanguageMenu = observer(function LanguageMenu() {
  const say = useText();
  const menuId = useId();
  const [anchor, setAnchor] = useState<HTMLElement | null>(null);
  const languages = getStore('languages')!;
  const current = languages.available.find(({ code }) => code === languages.language);

  const choose = (code: string) => {
    setAnchor(null);
    languages.choose(code);
  };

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
      <Menu
        id={menuId}
        open={anchor !== null}
        anchorEl={anchor}
        onClose={() => setAnchor(null)}
        anchorOrigin={{ vertical: 'bottom', horizontal: 'right' }}
        transformOrigin={{ vertical: 'top', horizontal: 'right' }}
        slotProps={{ list: { 'aria-label': say('header.language') } }}
      >
        {languages.available.map(({ code, name }) => (
          <MenuItem
            key={code}
            role="menuitemradio"
            aria-checked={code === current?.code}
            selected={code === current?.code}
            lang={code.slice(0, 2)}
            onClick={() => choose(code)}
            sx={{ justifyContent: 'space-between', gap: 3 }}
          >
            {name}
            {code === current?.code && <Check aria-hidden />}
          </MenuItem>
        ))}
      </Menu>
    </>
  );
});
