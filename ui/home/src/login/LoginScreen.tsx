import Box from '@mui/material/Box';
import Typography from '@mui/material/Typography';
import { FormattedMessage } from 'react-intl';

import { LanguageMenu } from '../frame/LanguageMenu.tsx';
import { BookMark } from '../frame/BookMark.tsx';
import { LoginForm, type LoginFormProps } from './LoginForm.tsx';

/** What the application is for on the one side, the way in on the other. */
export function LoginScreen(props: LoginFormProps) {
  return (
    <Box
      sx={{ display: 'grid', gridTemplateColumns: 'minmax(0, 5fr) minmax(24rem, 6fr)', minHeight: '100%' }}
    >
      <Box
        component="header"
        sx={{
          display: 'flex',
          flexDirection: 'column',
          padding: { xs: 4, lg: 7 },
          color: '#fff',
          background: 'radial-gradient(circle at 20% 90%, #007899, #005a70 45%, #00414f)',
        }}
      >
        <Box sx={{ display: 'flex', alignItems: 'center', gap: 1.5 }}>
          <BookMark size={40} />
          <Typography variant="h2" component="p" translate="no">
            Velmora+
          </Typography>
        </Box>
        <Box sx={{ marginBlock: 'auto', maxWidth: '28rem', paddingBlock: 4 }}>
          <Typography variant="h1" component="p" sx={{ fontSize: { xs: '2.25rem', lg: '2.75rem' } }}>
            <FormattedMessage
              id="login.headline"
              values={{ mark: (text) => <Marked key="mark">{text}</Marked> }}
            />
          </Typography>
          <Typography sx={{ mt: 2.5, fontSize: '1.125rem', color: '#d3e9ef' }}>
            <FormattedMessage id="login.intro" />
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
        <Box component="main" sx={{ width: '100%', maxWidth: '23rem', margin: 'auto', paddingBlock: 3 }}>
          <LoginForm {...props} />
        </Box>
      </Box>
    </Box>
  );
}

/** The stroke of a highlighter pen. */
function Marked({ children }: { children: React.ReactNode }) {
  return (
    <Box
      component="span"
      sx={{
        paddingInline: '0.15em',
        marginInline: '-0.15em',
        color: 'marker.contrastText',
        backgroundColor: 'marker.main',
        borderRadius: '0.3em 0.1em 0.25em 0.12em',
        boxDecorationBreak: 'clone',
        WebkitBoxDecorationBreak: 'clone',
      }}
    >
      {children}
    </Box>
  );
}
