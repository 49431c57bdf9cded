/*
 * Shows the error page with and without its button, with a label of its own and for a code without
 * texts. The memory router is there because ErrorPage calls useNavigate.
 */
import { useIntl } from 'react-intl';
import { MemoryRouter } from 'react-router';

import type { ComponentStates } from '../components/componentStates.ts';
import { Language } from '../texts/language.ts';
import { ErrorPage } from './ErrorPage.tsx';

interface ExampleProps {
  errorCode: string;
  url?: string;
  textKey?: string;
}

function Example(props: ExampleProps) {
  const language = Language.create({ language: useIntl().locale, fromParam: false });
  return (
    <MemoryRouter>
      <ErrorPage language={language} {...props} />
    </MemoryRouter>
  );
}

/**
 * Without a url, HTTP_403 gets no button. HTTP_418 stands for a code without texts, so the code
 * itself becomes the title.
 */
export const componentStates: ComponentStates = {
  component: 'ErrorPage',
  states: {
    'without a button': () => <Example errorCode="HTTP_403" />,
    'with a way back': () => <Example errorCode="HTTP_401" url="/home" />,
    'with a label of its own': () => <Example errorCode="HTTP_888" url="/home" textKey="common.CONTINUE" />,
    'for an unknown code': () => <Example errorCode="HTTP_418" url="/home" />,
  },
};
