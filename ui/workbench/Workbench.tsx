import Alert from '@mui/material/Alert';
import Box from '@mui/material/Box';
import List from '@mui/material/List';
import ListItemButton from '@mui/material/ListItemButton';
import OutlinedInput from '@mui/material/OutlinedInput';
import Stack from '@mui/material/Stack';
import Typography from '@mui/material/Typography';
import { Search } from 'lucide-react';
import { useState } from 'react';
import { useSearchParams } from 'react-router';

import type { ListedComponent } from './components.ts';
import { StateFrame } from './StateFrame.tsx';
import { readView } from './view.ts';
import { ViewBar } from './ViewBar.tsx';

interface WorkbenchProps {
  components: ListedComponent[];
  failures: string[];
}

export function Workbench({ components, failures }: WorkbenchProps) {
  const [address, setAddress] = useSearchParams();
  const view = readView(address);
  const shown = components.find(({ component }) => component === address.get('component')) ?? components[0];
  const change = (key: string, value: string) =>
    setAddress(
      (before) => {
        before.set(key, value);
        return before;
      },
      { replace: true },
    );

  return (
    <Box sx={{ display: 'grid', gridTemplateColumns: '16rem minmax(0, 1fr)', height: '100vh' }}>
      <ComponentList
        components={components}
        shown={shown?.component}
        onShow={(name) => change('component', name)}
      />
      <Box component="main" sx={{ overflow: 'auto', bgcolor: 'surface.sunken' }}>
        <ViewBar view={view} onChange={change} />
        <Stack spacing={4} sx={{ p: 4, pt: 3 }}>
          {failures.map((failure) => (
            <Alert key={failure} severity="error">
              {failure}
            </Alert>
          ))}
          <div>
            <Typography variant="h1">{shown?.component ?? 'No component has states yet'}</Typography>
            <Typography color="textSecondary">{shown?.area}</Typography>
          </div>
          {shown &&
            Object.keys(shown.states).map((state) => (
              <StateFrame
                key={`${shown.component} ${state}`}
                component={shown.component}
                state={state}
                view={view}
              />
            ))}
        </Stack>
      </Box>
    </Box>
  );
}

interface ComponentListProps {
  components: ListedComponent[];
  shown: string | undefined;
  onShow: (name: string) => void;
}

function ComponentList({ components, shown, onShow }: ComponentListProps) {
  const [wanted, setWanted] = useState('');
  const found = components.filter(({ component }) => component.toLowerCase().includes(wanted.toLowerCase()));
  const areas = [...new Set(found.map(({ area }) => area))];

  return (
    <Box
      component="nav"
      aria-label="Components"
      sx={{ overflow: 'auto', bgcolor: 'background.paper', borderInlineEnd: 1, borderColor: 'divider' }}
    >
      <OutlinedInput
        value={wanted}
        onChange={(event) => setWanted(event.target.value)}
        placeholder="Find a component"
        inputProps={{ 'aria-label': 'Find a component' }}
        startAdornment={<Search style={{ marginInlineEnd: 8 }} aria-hidden />}
        fullWidth
        sx={{ p: 2, '& fieldset': { border: 0 } }}
      />
      {areas.map((area) => (
        <Box key={area} component="section" sx={{ mb: 2 }}>
          <Typography variant="h6" component="h2" color="textSecondary" sx={{ px: 2 }}>
            {area}
          </Typography>
          <List dense disablePadding>
            {found
              .filter((listed) => listed.area === area)
              .map(({ component, states }) => (
                <li key={component}>
                  <ListItemButton
                    selected={component === shown}
                    aria-current={component === shown}
                    onClick={() => onShow(component)}
                    sx={{ justifyContent: 'space-between', px: 2 }}
                  >
                    {component}
                    <Typography variant="caption" color="textSecondary">
                      {Object.keys(states).length}
                    </Typography>
                  </ListItemButton>
                </li>
              ))}
          </List>
        </Box>
      ))}
    </Box>
  );
}
