import type { ReactNode } from 'react';
import { useIntl } from 'react-intl';

import { AssignmentsContainer } from './LibraryTexts.tsx';

/** The library's texts in the language of the page around, as hosts have them. */
export function PageTexts({ children }: { children: ReactNode }) {
  const { locale } = useIntl();
  return <AssignmentsContainer locale={locale}>{children}</AssignmentsContainer>;
}
