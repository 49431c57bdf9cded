import Popover, { type PopoverActions } from '@mui/material/Popover';
import { type ReactNode, useEffect, useRef, useState } from 'react';

import type { VideoViewProps } from '../../video/core/videoViewProps.ts';

/** On phones, whose players are small, the settings may leave the player. */
export function SettingsPopover({ view, children }: { view: VideoViewProps; children: ReactNode }) {
  const { videoElementWrapper, showSettings, selectedTranscript, clickAwaySettings } = view;
  const [button] = useState(() => videoElementWrapper?.parentElement?.querySelector('.settings-icon-btn'));
  const popover = useRef<PopoverActions>(null);
  useEffect(() => {
    // A transcript beside the film moves the button.
    popover.current?.updatePosition();
  }, [selectedTranscript]);
  return (
    <Popover
      id="settings-menu"
      disablePortal
      keepMounted
      action={popover}
      open={Boolean(button && showSettings)}
      anchorEl={button}
      anchorOrigin={{ vertical: -10, horizontal: -235 }}
      transformOrigin={{ vertical: 'bottom', horizontal: 'left' }}
      transitionDuration={1}
      onClose={clickAwaySettings}
      slotProps={{ paper: { sx: { display: 'flex', width: 320, borderRadius: '10px' } } }}
    >
      {children}
    </Popover>
  );
}
