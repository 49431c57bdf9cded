import Stack from '@mui/material/Stack';
import Typography from '@mui/material/Typography';
import { iconSizes } from '@velmora/framework/theme';
import type { LucideIcon } from 'lucide-react';
import type { ReactNode } from 'react';

interface NoticeProps {
  icon: LucideIcon;
  title: ReactNode;
  /** It is all there is to see, and its title that of the screen. */
  isScreen?: boolean;
  text?: ReactNode;
  actions?: ReactNode;
}

/** Stands in the place of a page or a whole book that can't be shown. */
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
        bgcolor: 'background.paper',
        color: 'text.secondary',
      }}
    >
      <Icon size={iconSizes.large} aria-hidden />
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
