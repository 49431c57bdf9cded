/*
 * Lays out a centred card with a heading, a text and optional details and actions.
 */
import Card from '@mui/material/Card';
import Typography from '@mui/material/Typography';
import type { ReactNode } from 'react';

interface ErrorCardProps {
  title: ReactNode;
  body: ReactNode;
  details?: ReactNode;
  showDetails?: boolean;
  actions?: ReactNode;
}

/**
 * Details appear only with showDetails. The title looks like an h3 but is the page's h1 to
 * assistive software. Actions may be false, which renders nothing.
 */
export function ErrorCard({ title, body, details = '', showDetails = false, actions }: ErrorCardProps) {
  return (
    <Card sx={{ maxWidth: 600, margin: '32px auto', padding: '16px', textAlign: 'center' }}>
      <Typography variant="h3" component="h1">
        {title}
      </Typography>
      <Typography variant="body1" sx={{ marginY: '32px' }}>
        {body}
      </Typography>
      {showDetails && <Typography variant="body2">{details}</Typography>}
      {actions}
    </Card>
  );
}
