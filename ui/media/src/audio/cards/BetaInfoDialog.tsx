import Dialog from '@mui/material/Dialog';
import { X } from 'lucide-react';

import { IconButton } from '../../controls/buttons/IconButton.tsx';
import { useMediaText } from '../../core/MediaTexts.tsx';

import css from './PlaylistAudioPlayer.module.css';

interface BetaInfoDialogProps {
  open?: boolean;
  onClose?: () => void;
}

const BARS = [30, 62, 44, 96, 70, 120, 84, 132, 92, 112, 58, 88, 40, 64, 28];

export function BetaInfoDialog({ open = false, onClose }: BetaInfoDialogProps) {
  const text = useMediaText();
  return (
    <Dialog open={open} onClose={onClose} aria-labelledby="audioPlaylistBetaTitle">
      <div className={css.betaDialog}>
        <IconButton className={css.betaClose} aria-label={text('Close')} onClick={onClose}>
          <X aria-hidden size={18} />
        </IconButton>
        <svg aria-hidden viewBox="0 0 400 184" width="400" height="184">
          <rect width="400" height="184" fill="#f3e8f8" />
          {BARS.map((height, index) => (
            <rect
              key={index}
              x={50 + index * 20}
              y={(184 - height) / 2}
              width="10"
              height={height}
              rx="5"
              fill="#7c3aa3"
            />
          ))}
        </svg>
        <h2 id="audioPlaylistBetaTitle">{text('audioPlaylistBeta')}</h2>
        <p>{text('audioPlaylistBetaTweaks')}</p>
      </div>
    </Dialog>
  );
}
