import { Framework, type LanguagesStore } from '@velmora/framework';
import Button from '@mui/material/Button';
import Menu from '@mui/material/Menu';
import MenuItem from '@mui/material/MenuItem';
import { Check, Globe } from 'lucide-react';
import { observer } from 'mobx-react-lite';
import { useId, useState } from 'react';
import { useIntl } from 'react-intl';

export const LanguageMenu = observer(function LanguageMenu() {
  const { formatMessage } = useIntl();
  const menuId = useId();
  const [anchor, setAnchor] = useState<HTMLElement | null>(null);
  const languages = Framework.getStoreRegistry().getStore<LanguagesStore>('languages')!;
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
        aria-label={`${formatMessage({ id: 'frame.language' })}: ${current?.name ?? ''}`}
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
        slotProps={{ list: { 'aria-label': formatMessage({ id: 'frame.language' }) } }}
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
