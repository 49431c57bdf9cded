import IconButton from '@mui/material/IconButton';
import Tooltip from '@mui/material/Tooltip';
import { observer } from 'mobx-react-lite';

import { audiobook } from './audiobook.ts';
import { HeadphonesIcon } from './HeadphonesIcon.tsx';
import { useText } from './texts/index.ts';

/** Opens and closes the player; books that can't be heard have none. */
export const AudiobookButton = observer(function AudiobookButton() {
  const say = useText();
  const { sounds, isOpen } = audiobook;
  if (!sounds) return null;
  return (
    <Tooltip title={say('audiobook')}>
      <IconButton
        aria-label={say('audiobook')}
        aria-expanded={isOpen}
        color={isOpen ? 'primary' : 'default'}
        onClick={() => audiobook.toggle()}
      >
        <HeadphonesIcon />
      </IconButton>
    </Tooltip>
  );
});
