import Stack from '@mui/material/Stack';
import Typography from '@mui/material/Typography';
import type { LucideIcon } from 'lucide-react';
import type { ReactNode } from 'react';

import { iconSizes } from '../theme/VelmoraTheme.tsx';

interface NoticeProps {
  /** A drawing in its place where there is more room. */
  icon: LucideIcon | ReactNode;
  title: ReactNode;
  /** It is all there is to see, and its title that of the screen. */
  isScreen?: boolean;
  text?: ReactNode;
  actions?: ReactNode;
}

/** Stands in the place of what can't be shown, and says what can be done: one look for a page, a book or a shelf. */
export function Notice({ icon: Icon, title, isScreen = false, text, actions }: NoticeProps) {
  return (
    <Stack
      aria-live="polite"
      spacing={1.5}
      sx={{
        height: '100%',
        boxSizing: 'border-box',
        p: 3,
        alignItems: 'center',
        justifyContent: 'center',
        textAlign: 'center',
        color: 'text.secondary',
      }}
    >
      {isIcon(Icon) ? <Icon size={iconSizes.large} aria-hidden /> : Icon}
      <Typography variant="h3" component={isScreen ? 'h1' : 'h2'} color="textPrimary">
        {title}
      </Typography>
      {text && <Typography sx={{ maxWidth: '30rem' }}>{text}</Typography>}
      {actions && (
        <Stack direction="row" spacing={1} sx={{ pt: 1, flexWrap: 'wrap', justifyContent: 'center' }}>
          {actions}
        </Stack>
      )}
    </Stack>
  );
}

function isIcon(icon: LucideIcon | ReactNode): icon is LucideIcon {
  return typeof icon === 'object' && icon !== null && 'render' in icon;
}
