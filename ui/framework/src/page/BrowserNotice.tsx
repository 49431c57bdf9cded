/*
 * Checks the user agent and turns the finding into a warning with links to the requirements. The
 * kind of finding selects the texts, and fillIn puts names and links into them. Closing the notice
 * either sets only the component's state or also stores the finding, which is compared at the next
 * mount.
 */
import Alert from '@mui/material/Alert';
import AlertTitle from '@mui/material/AlertTitle';
import Button from '@mui/material/Button';
import Link from '@mui/material/Link';
import Stack from '@mui/material/Stack';
import { Fragment, useState } from 'react';
import type { ReactNode } from 'react';
import { useIntl } from 'react-intl';

import { env } from '../platform/environment/env.ts';
import type { MessageId } from '../texts/messageIds.ts';
import type { Messages } from '../texts/messageTables.ts';
import { SUPPORTED_BROWSERS } from './browserSupport.table.ts';
import { checkSupport, type SupportFinding } from './browserSupport.ts';

/**
 * Holds the last dismissed finding as JSON, not a mere flag: after "Chrome 112" is dismissed, a
 * finding for "Chrome 113" is shown again.
 */
const DISMISSED_KEY = 'browserNoticeDismissed';

/**
 * The satisfies clause makes the compiler demand texts for each kind of finding.
 */
const TEXTS = {
  browserUnsupported: {
    title: 'browser.check.BROWSER_UNSUPPORTED_TITLE',
    description: 'browser.check.BROWSER_UNSUPPORTED_DESC',
  },
  browserOutdated: {
    title: 'browser.check.BROWSER_MESSAGE_TITLE',
    description: 'browser.check.BROWSER_MESSAGE_DESC',
  },
  systemUnsupported: {
    title: 'browser.check.OS_UNSUPPORTED_TITLE',
    description: 'browser.check.OS_UNSUPPORTED_DESC',
  },
} satisfies Record<SupportFinding['kind'], { title: MessageId; description: MessageId }>;

interface BrowserNoticeProps {
  userAgent?: string;
  /** The page that lists what is supported. */
  requirementsAddress?: string;
}

/** Tells the user about a browser or system that is too old for the application; shows nothing otherwise. */
export function BrowserNotice({
  userAgent = navigator.userAgent,
  requirementsAddress = env.BROWSER_REQUIREMENTS_URL,
}: BrowserNoticeProps) {
  // The surrounding IntlProvider must carry these texts, as fillIn cannot split a missing one.
  const messages = useIntl().messages as Messages;
  const finding = checkSupport(userAgent);
  // Read once, at mount. The hook stands before the early return because hooks must run on each
  // render.
  const [isClosed, setIsClosed] = useState(
    () => finding !== null && localStorage.getItem(DISMISSED_KEY) === JSON.stringify(finding),
  );
  if (!finding || isClosed) return null;

  // The marks "<<name>>" would be tags to the message formatter.
  const textOf = (id: MessageId) => messages[id];
  const linkTo = (id: MessageId) => (
    <Link color="inherit" href={requirementsAddress} target="_blank" rel="noopener">
      {textOf(id)}
    </Link>
  );
  const { title, description } = TEXTS[finding.kind];

  const dismiss = () => {
    localStorage.setItem(DISMISSED_KEY, JSON.stringify(finding));
    setIsClosed(true);
  };

  // An outdated browser also gets the names of the supported ones, "Chrome, Chromium, Microsoft
  // Edge.". The second link is left out for an unsupported system, where another browser would not
  // help.
  return (
    <Alert severity="warning">
      <AlertTitle>{fillIn(textOf(title), { name: finding.name })}</AlertTitle>
      {fillIn(textOf(description), { link: linkTo('browser.check.SYS_REQUIREMENTS_LINK_TEXT') })}
      {finding.kind === 'browserOutdated' && ` ${Object.keys(SUPPORTED_BROWSERS).join(', ')}.`}
      {finding.kind !== 'systemUnsupported' && <> {linkTo('browser.check.BROWSER_SUPPORTED_LINK_TEXT')}</>}
      <Stack direction="row" spacing={1} useFlexGap sx={{ flexWrap: 'wrap', marginTop: 1 }}>
        <Button color="inherit" variant="outlined" size="small" onClick={() => setIsClosed(true)}>
          {textOf('browser.check.BROWSER_SKIP_NOW')}
        </Button>
        <Button color="inherit" size="small" onClick={dismiss}>
          {textOf('browser.check.DONT_SHOW_AGAIN')}
        </Button>
      </Stack>
    </Alert>
  );
}

/**
 * Splitting by a pattern with one group puts the names at odd positions: "Use <<link>> now" gives
 * "Use ", "link", " now". A text that begins with a mark gets an empty first part, so the order
 * holds. A name without a value shows nothing.
 */
function fillIn(text: string, values: Record<string, ReactNode>): ReactNode {
  return text
    .split(/<<(\w+)>>/)
    .map((part, position) => <Fragment key={position}>{position % 2 ? values[part] : part}</Fragment>);
}
