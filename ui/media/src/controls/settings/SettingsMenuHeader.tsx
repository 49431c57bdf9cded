import { ChevronLeft, X } from 'lucide-react';

import { useMediaText } from '../../core/MediaTexts.tsx';
import { IconButton } from '../buttons/IconButton.tsx';
import { VideoTooltip } from '../tooltips/VideoTooltip.tsx';

import css from './settings.module.css';

interface SettingsMenuHeaderProps {
  title: string;
  /** Where the list was opened from another. */
  onBack?: () => void;
  onClose: () => void;
}

export function SettingsMenuHeader({ title, onBack, onClose }: SettingsMenuHeaderProps) {
  const text = useMediaText();
  return (
    <div className={`${css.header} settings-menu-header`}>
      {onBack && (
        <VideoTooltip value={text('Back')} skin="skin1">
          <IconButton aria-label={text('Back')} className="settingsBack" onClick={onBack}>
            <ChevronLeft aria-hidden size={24} className={css.way} />
          </IconButton>
        </VideoTooltip>
      )}
      <h2 className="settings-menu-header-label">{title}</h2>
      <VideoTooltip value={text('Close')} skin="skin1">
        <IconButton aria-label={text('Close')} className="settingsClose" onClick={onClose}>
          <X aria-hidden size={22} />
        </IconButton>
      </VideoTooltip>
    </div>
  );
}
