/*
 * Shows App in two example states, with its content and on an error page. Each example has its own
 * memory router and language store, starting in the locale of the surrounding IntlProvider. The
 * buttons change that store, and App, which observes it, renders its texts and dates anew.
 */
import Button from '@mui/material/Button';
import Stack from '@mui/material/Stack';
import Typography from '@mui/material/Typography';
import { useMemo } from 'react';
import { FormattedDate, FormattedMessage, useIntl } from 'react-intl';
import { createMemoryRouter, RouterProvider } from 'react-router';

import type { ComponentStates } from '../components/componentStates.ts';
import { Language } from '../texts/language.ts';
import { App } from './App.tsx';
import { createPageHistory } from './pageHistory.ts';

const LANGUAGES = { en: 'English', fr: 'Français', de: 'Deutsch' };

/** A page with the shell around it, whose language can be changed while it is open. */
function Example({ route }: { route: string }) {
  const { locale } = useIntl();
  // Router, store and components are made together and kept until the locale or route changes.
  // Made anew on each render, they would lose the chosen language and the place in the router. The
  // date is formatted in UTC because a zone west of it would show the day before.
  const router = useMemo(() => {
    const language = Language.create({ language: locale, fromParam: false });
    const Content = () => (
      <Stack spacing={2} sx={{ alignItems: 'center', padding: 2 }}>
        <Typography>
          <FormattedMessage id="browser.check.DONT_SHOW_AGAIN" />
          {' · '}
          <FormattedDate value="2026-03-05" dateStyle="long" timeZone="UTC" />
        </Typography>
        <Stack direction="row" spacing={1}>
          {Object.entries(LANGUAGES).map(([code, name]) => (
            <Button key={code} lang={code} onClick={() => language.changeLanguageTo(code)}>
              {name}
            </Button>
          ))}
        </Stack>
      </Stack>
    );
    const modules = [Content];
    // Page uses history before its declaration below, which is fine since it runs only once
    // RouterProvider renders.
    const Page = () => (
      <App
        allowedOrigins={[]}
        browserLocale={false}
        language={language}
        history={history}
        modules={modules}
      />
    );
    const created = createMemoryRouter([{ path: '*', Component: Page }], { initialEntries: [route] });
    const history = createPageHistory(created);
    return created;
  }, [locale, route]);
  return <RouterProvider router={router} />;
}

export const componentStates: ComponentStates = {
  component: 'App',
  states: {
    'with its content': () => <Example route="/" />,
    'on an error page': () => <Example route="/errors/GENERIC?url=/home" />,
  },
};
