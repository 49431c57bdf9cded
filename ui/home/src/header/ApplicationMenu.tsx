import type { MenuView } from '@velmora/contract';
import { getMainProcess } from '@velmora/framework/connection';
import { getStore } from '@velmora/framework/stores';
import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { useMatch } from 'react-router';

import { say } from '../texts/index.ts';
import { isMac } from './accelerator.ts';
import { MenuBar } from './MenuBar.tsx';

/** The menu of the main process, which carries out what is chosen in it. It stands above every screen. */
export const ApplicationMenu = observer(function ApplicationMenu({ first }: { first: MenuView[] }) {
  const [menus, setMenus] = useState(first);
  const isReading = useMatch('/books/*') !== null;
  // It stands outside of what the page shows in the user's language.
  const sayHere = say(getStore('languages')!.language);
  const label = sayHere('header.menuBar');

  useEffect(() => getMainProcess().on('menu-changed', setMenus), []);

  return (
    <nav aria-label={label}>
      <MenuBar
        menus={menus}
        label={label}
        keyNames={{
          control: sayHere('header.keyControl'),
          shift: sayHere('header.keyShift'),
          isMac,
        }}
        isTucked={isReading}
        onChoose={(id) => getMainProcess().notify('menu-chosen', id)}
      />
    </nav>
  );
});
