import type { MenuView } from '@velmora/contract';
import { Framework, getHost, type LanguagesStore } from '@velmora/framework';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';

import { isMac } from './accelerator.ts';
import { MenuBar } from './MenuBar.tsx';

/** The menu of the main process, which carries out what is chosen in it. It stands above every screen. */
export const ApplicationMenu = observer(function ApplicationMenu({ first }: { first: MenuView[] }) {
  const [menus, setMenus] = useState(first);
  const languages = Framework.getStoreRegistry().getStore<LanguagesStore>('languages')!;
  const label = languages.getMessage('frame.menuBar');

  useEffect(() => getHost().on('menu-changed', setMenus), []);

  return (
    <nav aria-label={label}>
      <MenuBar
        menus={menus}
        label={label}
        keyNames={{
          control: languages.getMessage('frame.keyControl'),
          shift: languages.getMessage('frame.keyShift'),
          isMac,
        }}
        onChoose={(id) => getHost().notify('menu-chosen', id)}
      />
    </nav>
  );
});
