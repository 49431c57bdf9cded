import IconButton from '@mui/material/IconButton';
import Tooltip from '@mui/material/Tooltip';
import { LayoutGrid, List } from 'lucide-react';
import { observer } from 'mobx-react-lite';

import { useText } from '../texts/index.ts';
import { resourceView } from './resourceView.ts';

export const ResourceViewToggle = observer(function ResourceViewToggle() {
  const say = useText();
  const { isCardView } = resourceView;
  const label = say(isCardView ? 'showList' : 'showCards');
  return (
    <Tooltip title={label}>
      <IconButton aria-label={label} onClick={() => resourceView.toggle()}>
        {isCardView ? <List /> : <LayoutGrid />}
      </IconButton>
    </Tooltip>
  );
});
