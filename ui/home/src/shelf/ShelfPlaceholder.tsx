import Button from '@mui/material/Button';
import { Notice } from '@velmora/framework/components';

import { Text } from '../texts/index.ts';

const TEXTS = {
  empty: { title: 'shelf.emptyTitle', text: 'shelf.emptyText', action: 'shelf.checkAgain' },
  failed: { title: 'shelf.failedTitle', text: 'shelf.failedText', action: 'shelf.tryAgain' },
  offline: { title: 'shelf.failedTitle', text: 'shelf.failedOffline', action: 'shelf.tryAgain' },
} as const;

interface ShelfPlaceholderProps {
  kind: keyof typeof TEXTS;
  /** The list has been asked for again. */
  isBusy: boolean;
  onRetry: () => void;
}

/** Stands where the books would be. */
export function ShelfPlaceholder({ kind, isBusy, onRetry }: ShelfPlaceholderProps) {
  const { title, text, action } = TEXTS[kind];
  return (
    <Notice
      icon={<EmptyShelf />}
      isScreen
      title={<Text id={title} />}
      text={<Text id={text} />}
      actions={
        <Button variant="outlined" aria-disabled={isBusy} onClick={() => !isBusy && onRetry()}>
          <Text id={isBusy ? 'shelf.loading' : action} />
        </Button>
      }
    />
  );
}

/** A board with room for more beside two leaning books. */
function EmptyShelf() {
  const color = (name: string) => `var(--velmora-palette-${name})`;
  return (
    <svg width="220" height="120" viewBox="0 0 220 120" aria-hidden>
      <rect x="10" y="108" width="200" height="6" rx="3" fill={color('outline')} />
      <rect x="34" y="30" width="22" height="78" rx="3" fill={color('primary-main')} />
      <rect x="34" y="44" width="22" height="5" fill={color('primary-contrastText')} opacity=".5" />
      <rect x="58" y="42" width="18" height="66" rx="3" fill={color('marker-main')} />
      <rect
        x="84"
        y="32"
        width="20"
        height="76"
        rx="3"
        fill={color('primary-light')}
        transform="rotate(-12 84 108)"
      />
      <path
        d="M130 106V44h18v62M154 106V36h22v70"
        fill="none"
        stroke={color('outline')}
        strokeWidth="1.5"
        strokeDasharray="4 4"
        opacity=".7"
      />
    </svg>
  );
}
