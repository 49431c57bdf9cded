import Badge from '@mui/material/Badge';
import Box from '@mui/material/Box';
import Button from '@mui/material/Button';
import ListItemIcon from '@mui/material/ListItemIcon';
import ListItemText from '@mui/material/ListItemText';
import MenuItem from '@mui/material/MenuItem';
import MenuList from '@mui/material/MenuList';
import Popover from '@mui/material/Popover';
import Stack from '@mui/material/Stack';
import { Icon } from '@velmora/framework/components';
import { Check, ChevronDown, ChevronUp } from 'lucide-react';
import { observer } from 'mobx-react-lite';
import { useRef, useState } from 'react';

import { type ContentType, labelText } from '../model/contentTypes.table.ts';
import { isBulkDownloadInProgress } from '../model/resourceRules.ts';
import { Text, useText } from '../texts/index.ts';
import { usePanelFacts } from './panelContext.ts';
import { ResourceScrollArea } from './ResourceScrollArea.tsx';

interface ResourceTypeFilterProps {
  availableTypes: readonly ContentType[];
  handleFilterDropDownOpen: (isOpen: boolean) => void;
}

/** Room that the menu keeps below its button, in pixels. */
const MARGIN = 40;

/** Chooses the types of entries to show. The choice counts once it is applied. */
export const ResourceTypeFilter = observer(function ResourceTypeFilter({
  availableTypes,
  handleFilterDropDownOpen,
}: ResourceTypeFilterProps) {
  const { resources, handlers } = usePanelFacts();
  const { appliedTypes, isCurrentTabEmpty, bulkDownloadStatus } = resources;
  const button = useRef<HTMLButtonElement>(null);
  const [isOpen, setOpen] = useState(false);
  const [pending, setPending] = useState<readonly string[]>([]);
  const isBusy = isBulkDownloadInProgress(bulkDownloadStatus);

  const open = () => {
    setPending(appliedTypes);
    setOpen(true);
    handleFilterDropDownOpen(true);
  };
  const close = () => {
    setOpen(false);
    handleFilterDropDownOpen(false);
  };
  const apply = (types: readonly string[]) => {
    handlers.handleFilterActionClick(types);
    close();
  };
  const toggle = (value: string) =>
    setPending(pending.includes(value) ? pending.filter((type) => type !== value) : [...pending, value]);

  const Arrow = isOpen ? ChevronUp : ChevronDown;
  return (
    <Box sx={{ px: 2.5, pb: 1.5 }}>
      <Button
        ref={button}
        fullWidth
        variant="outlined"
        color="secondary"
        endIcon={<Arrow />}
        aria-haspopup="true"
        aria-expanded={isOpen}
        aria-controls={isOpen ? 'menu-list-grow' : undefined}
        disabled={isCurrentTabEmpty || isBusy}
        onClick={isOpen ? close : open}
        sx={{ justifyContent: 'space-between' }}
      >
        {!isOpen && appliedTypes.length > 0 ? (
          <span>
            <Badge badgeContent={appliedTypes.length} sx={isBusy ? BUSY_BADGE : BADGE} />
            <Text id={appliedTypes.length === 1 ? 'resourceType' : 'resourceTypes'} />
          </span>
        ) : (
          <Text id="filterByResourceType" />
        )}
      </Button>
      <Popover
        open={isOpen}
        anchorEl={() => button.current}
        onClose={close}
        anchorOrigin={{ vertical: 'bottom', horizontal: 'left' }}
        slotProps={{
          paper: {
            sx: {
              display: 'flex',
              flexDirection: 'column',
              width: button.current?.offsetWidth,
              maxHeight: roomBelow(button.current),
              borderRadius: '4px',
              border: '1px solid',
              borderColor: 'divider',
            },
          },
        }}
      >
        <TypeList types={availableTypes} pending={pending} onToggle={toggle} />
        <Stack direction="row" spacing={1} sx={{ justifyContent: 'flex-end', p: 1.5 }}>
          <Button color="secondary" disabled={pending.length === 0} onClick={() => apply([])}>
            <Text id="clearAll" />
          </Button>
          <Button variant="contained" disabled={pending.length === 0} onClick={() => apply(pending)}>
            <Text id="apply" />
          </Button>
        </Stack>
      </Popover>
    </Box>
  );
});

interface TypeListProps {
  types: readonly ContentType[];
  pending: readonly string[];
  onToggle: (value: string) => void;
}

function TypeList({ types, pending, onToggle }: TypeListProps) {
  const say = useText();
  return (
    <ResourceScrollArea>
      <MenuList id="menu-list-grow" aria-label={say('filterByResourceType')} autoFocusItem>
        {types.map((type) => (
          <ResourceTypeMenuItem
            key={type.value}
            type={type}
            isPending={pending.includes(type.value)}
            onToggle={onToggle}
          />
        ))}
      </MenuList>
    </ResourceScrollArea>
  );
}

interface ResourceTypeMenuItemProps {
  type: ContentType;
  isPending: boolean;
  onToggle: (value: string) => void;
  /** Set by the list, which leads the arrow keys; so is the next. */
  autoFocus?: boolean;
  tabIndex?: number;
}

function ResourceTypeMenuItem({ type, isPending, onToggle, ...focus }: ResourceTypeMenuItemProps) {
  const say = useText();
  return (
    <MenuItem
      {...focus}
      role="menuitemcheckbox"
      aria-checked={isPending}
      onClick={() => onToggle(type.value)}
    >
      {type.icon && (
        <ListItemIcon>
          <Icon name={type.icon} size="small" />
        </ListItemIcon>
      )}
      <ListItemText>{say(labelText(type.label))}</ListItemText>
      {isPending && <Check size="1.25rem" aria-hidden />}
    </MenuItem>
  );
}

/** The height that the menu may have; the window's own where the button stands at its lower edge. */
function roomBelow(button: HTMLElement | null): number {
  const bottom = (button?.getBoundingClientRect().bottom ?? 0) + MARGIN;
  return bottom > window.innerHeight ? window.innerHeight : window.innerHeight - bottom;
}

const BADGE = {
  mx: 1.5,
  '& .MuiBadge-badge': { position: 'static', transform: 'none', color: '#fefefe', bgcolor: '#4f5561' },
} as const;
const BUSY_BADGE = {
  ...BADGE,
  '& .MuiBadge-badge': { ...BADGE['& .MuiBadge-badge'], color: '#9ba1ad', bgcolor: '#f7f9fd' },
} as const;
