import Alert from '@mui/material/Alert';
import Button from '@mui/material/Button';
import Checkbox from '@mui/material/Checkbox';
import Chip from '@mui/material/Chip';
import FormControlLabel from '@mui/material/FormControlLabel';
import IconButton from '@mui/material/IconButton';
import LinearProgress from '@mui/material/LinearProgress';
import Link from '@mui/material/Link';
import Paper from '@mui/material/Paper';
import Stack from '@mui/material/Stack';
import Switch from '@mui/material/Switch';
import Tab from '@mui/material/Tab';
import Tabs from '@mui/material/Tabs';
import TextField from '@mui/material/TextField';
import Typography from '@mui/material/Typography';
import { Bookmark, Download, Search } from 'lucide-react';

import type { ComponentStates } from '../componentStates.ts';

const VARIANTS = ['h1', 'h2', 'h3', 'h4', 'h5', 'subtitle1', 'body1', 'body2', 'caption'] as const;
const COLORS = ['primary', 'secondary', 'error', 'warning', 'info', 'success'] as const;
const GROUNDS = ['background.default', 'background.paper', 'surface.sunken', 'surface.tinted', 'marker.main'];

/** The visual language on the controls that every screen is made of. */
export const componentStates: ComponentStates = {
  component: 'VelmoraTheme',
  states: {
    type: () => (
      <Stack spacing={1}>
        {VARIANTS.map((variant) => (
          <Typography key={variant} variant={variant} component="p">
            Photosynthesis turns light into sugar ({variant})
          </Typography>
        ))}
      </Stack>
    ),
    buttons: () => (
      <Stack spacing={2}>
        {(['contained', 'outlined', 'text'] as const).map((variant) => (
          <Stack key={variant} direction="row" spacing={1} useFlexGap sx={{ flexWrap: 'wrap' }}>
            {COLORS.map((color) => (
              <Button key={color} variant={variant} color={color}>
                {color}
              </Button>
            ))}
            <Button variant={variant} startIcon={<Download />}>
              Download
            </Button>
            <Button variant={variant} disabled>
              disabled
            </Button>
          </Stack>
        ))}
        <Stack direction="row" spacing={1}>
          <IconButton aria-label="Search">
            <Search />
          </IconButton>
          <IconButton aria-label="Bookmark" color="primary">
            <Bookmark />
          </IconButton>
        </Stack>
      </Stack>
    ),
    fields: () => (
      <Stack spacing={2} sx={{ maxWidth: '24rem' }}>
        <TextField label="Course name" defaultValue="Biology 101" />
        <TextField
          label="Join code"
          error
          helperText="This code has expired. Ask your instructor for a new one."
        />
        <FormControlLabel control={<Checkbox defaultChecked />} label="Download chapters as I read" />
        <FormControlLabel control={<Switch defaultChecked />} label="Play audio beside the text" />
        <Tabs value={0} aria-label="Library">
          <Tab label="Books" />
          <Tab label="Notes" />
        </Tabs>
        <LinearProgress variant="determinate" value={62} aria-label="Downloaded" />
      </Stack>
    ),
    surfaces: () => (
      <Stack spacing={2}>
        {GROUNDS.map((ground) => (
          <Paper
            key={ground}
            variant="outlined"
            sx={{
              p: 2,
              bgcolor: ground,
              color: ground === 'marker.main' ? 'marker.contrastText' : undefined,
            }}
          >
            {ground}
            {ground !== 'marker.main' && (
              <>
                {': '}
                <Link href="#chapter">a link</Link>{' '}
                <Typography component="span" color="textSecondary">
                  and quieter text
                </Typography>
              </>
            )}
          </Paper>
        ))}
      </Stack>
    ),
    messages: () => (
      <Stack spacing={2}>
        {(['error', 'warning', 'info', 'success'] as const).map((severity) => (
          <Alert key={severity} severity={severity}>
            The book could not be opened. Download it again.
          </Alert>
        ))}
        <Stack direction="row" spacing={1}>
          <Chip label="Due Friday" />
          <Chip label="New" color="primary" />
          <Chip label="Offline" variant="outlined" />
        </Stack>
      </Stack>
    ),
  },
};
