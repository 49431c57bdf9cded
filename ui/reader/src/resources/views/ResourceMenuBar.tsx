import Box from '@mui/material/Box';
import IconButton from '@mui/material/IconButton';
import Tooltip from '@mui/material/Tooltip';
import { Icon, type IconName } from '@velmora/framework/components';
import { observer } from 'mobx-react-lite';

import { isBulkDownloadInProgress } from '../model/resourceRules.ts';
import { useText } from '../texts/index.ts';
import { usePanelFacts } from './panelContext.ts';
import { ResourceLevelTabs } from './ResourceLevelTabs.tsx';

export const ResourceMenuBar = observer(function ResourceMenuBar() {
  const { resources, handlers } = usePanelFacts();
  const { filterOn, isSearchOn, isCurrentTabEmpty, bulkDownloadStatus } = resources;
  const say = useText();
  const disabled = isCurrentTabEmpty || isBulkDownloadInProgress(bulkDownloadStatus);
  return (
    <Box sx={{ display: 'flex', alignItems: 'center', px: 2.5, py: 1.5 }}>
      <ResourceLevelTabs />
      <Box className="flex-grow" sx={{ flexGrow: 1 }} />
      <Box className="resource-action-items" sx={{ display: 'flex', gap: 1 }}>
        <Toggle
          icon="FilterOptions"
          label={say('filter')}
          className={`resource-action-button resource-action-filter ${filterOn ? 'filterOn' : 'filterOff'}`}
          isOn={filterOn}
          disabled={disabled}
          onClick={handlers.handleFilterOn}
        />
        <Toggle
          icon="Search"
          label={say('search')}
          className={isSearchOn ? 'menuOn' : 'menuOff'}
          isOn={isSearchOn}
          disabled={disabled}
          onClick={handlers.handleSearchOn}
        />
      </Box>
    </Box>
  );
});

interface ToggleProps {
  icon: IconName;
  label: string;
  className: string;
  isOn: boolean;
  disabled: boolean;
  onClick: () => void;
}

function Toggle({ icon, label, isOn, ...button }: ToggleProps) {
  const colors = {
    color: isOn ? 'background.paper' : 'text.primary',
    bgcolor: isOn ? 'text.primary' : 'transparent',
  };
  return (
    <Tooltip title={button.disabled ? '' : label}>
      <IconButton
        {...button}
        aria-label={label}
        aria-pressed={isOn}
        sx={{
          ...colors,
          width: 36,
          height: 36,
          border: '1px solid',
          borderColor: 'divider',
          '&:hover': colors,
        }}
      >
        <Icon name={icon} size="small" />
      </IconButton>
    </Tooltip>
  );
}
