import Box from '@mui/material/Box';
import Typography from '@mui/material/Typography';
import type { ReactNode } from 'react';

import { BookMark } from '../header/BookMark.tsx';
import { LanguageMenu } from '../header/LanguageMenu.tsx';
import { Text } from '../texts/index.ts';
import { LoginForm, type LoginFormProps } from './LoginForm.tsx';

/** Enlarged texts leave room for the form alone. */
const NARROW = '@media (max-width: 44rem)';

/** What the application is for on the one side, the way in on the other. */
export function LoginScreen(props: LoginFormProps) {
  return (
    <Box
      sx={{
        display: 'grid',
        gridTemplateColumns: 'minmax(0, 5fr) minmax(24rem, 6fr)',
        minHeight: '100%',
        [NARROW]: { gridTemplateColumns: 'minmax(0, 1fr)' },
      }}
    >
      <Box
        component="header"
        sx={{
          position: 'relative',
          overflow: 'hidden',
          display: 'flex',
          flexDirection: 'column',
          padding: { xs: 4, lg: 7 },
          [NARROW]: { display: 'none' },
          color: '#fff',
          background: 'radial-gradient(circle at 20% 90%, #007899, #005a70 45%, #00414f)',
        }}
      >
        <OpenBook />
        <Box sx={{ display: 'flex', alignItems: 'center', gap: 1.5 }}>
          <BookMark size={2.5} />
          <Typography variant="h2" component="p" translate="no">
            Velmora+
          </Typography>
        </Box>
        <Box sx={{ marginBlock: 'auto', maxWidth: '28rem', paddingBlock: 4 }}>
          <Typography variant="h1" component="p" sx={{ fontSize: { xs: '2.25rem', lg: '2.75rem' } }}>
            <Text id="login.headline" values={{ mark: (text) => <Marked key="mark">{text}</Marked> }} />
          </Typography>
          <Typography sx={{ mt: 2.5, fontSize: '1.125rem', color: '#d3e9ef' }}>
            <Text id="login.intro" />
          </Typography>
        </Box>
      </Box>
      <Box
        sx={{
          display: 'flex',
          flexDirection: 'column',
          bgcolor: 'background.paper',
          padding: { xs: 3, lg: 4 },
        }}
      >
        <Box sx={{ alignSelf: 'flex-end' }}>
          <LanguageMenu />
        </Box>
        <Box
          component="main"
          sx={{ width: '100%', maxWidth: '23rem', marginInline: 'auto', paddingBottom: 3 }}
        >
          <LoginForm {...props} />
        </Box>
      </Box>
    </Box>
  );
}

/** The stroke of a highlighter pen. */
function Marked({ children }: { children: ReactNode }) {
  return (
    <Box
      component="span"
      sx={{
        display: 'inline-block',
        paddingInline: '0.2em',
        marginInline: '-0.2em',
        lineHeight: 1.15,
        color: 'marker.contrastText',
        backgroundColor: 'marker.main',
        borderRadius: '0.3em 0.1em 0.25em 0.12em',
      }}
    >
      {children}
    </Box>
  );
}

/** An open book that reaches over the panel's edge. */
function OpenBook() {
  return (
    <svg
      viewBox="0 0 170 130"
      aria-hidden
      fill="#fff"
      style={{
        position: 'absolute',
        insetInlineEnd: '-30%',
        bottom: '-24%',
        width: '110%',
        rotate: '-7deg',
        opacity: 0.07,
      }}
    >
      <path d="M83 20C65 8 41 7 18 14v86c24-6 47-4 65 8z" />
      <path d="M87 20c20-12 44-13 65-6v86c-24-6-46-4-65 8z" />
    </svg>
  );
}
