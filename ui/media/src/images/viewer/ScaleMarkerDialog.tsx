import CircularProgress from '@mui/material/CircularProgress';
import Dialog from '@mui/material/Dialog';
import { X } from 'lucide-react';
import { useEffect, useState } from 'react';

import { IconButton } from '../../controls/buttons/IconButton.tsx';
import { joinClasses, windowColors } from '../../controls/place/themes.ts';
import { useMediaText } from '../../core/MediaTexts.tsx';
import { altOfScale, type ScaleImage } from '../imageRecord.ts';

import css from './ScaleMarkerDialog.module.css';

interface ScaleMarkerDialogProps {
  open: boolean;
  close: () => void;
  scaleImage?: ScaleImage;
}

/** In milliseconds, before the picture is asked for. */
const PAUSE = 1000;

/** Shows how large the thing in a picture really is. */
export function ScaleMarkerDialog({ open, close, scaleImage }: ScaleMarkerDialogProps) {
  const text = useMediaText();
  const [state, setState] = useState<'waiting' | 'shown' | 'failed'>('waiting');
  useEffect(() => {
    const timer = setTimeout(() => setState('shown'), PAUSE);
    return () => clearTimeout(timer);
  }, []);
  return (
    <Dialog
      open={open}
      onClose={close}
      maxWidth={false}
      className="scale-marker-dialog"
      slotProps={{
        paper: {
          id: 'scale-marker-dialog',
          'aria-label': text('ScaleMarker'),
          'aria-labelledby': undefined,
          className: joinClasses(css.paper, windowColors),
        },
        backdrop: { className: css.backdrop },
      }}
    >
      <IconButton aria-label={text('Close')} className={css.close} onClick={close}>
        <X aria-hidden size={20} />
      </IconButton>
      <div className={css.place}>
        {state === 'shown' && scaleImage && (
          <img
            src={scaleImage.resourcePath}
            alt={altOfScale(scaleImage)}
            className={css.picture}
            onError={() => setState('failed')}
          />
        )}
        {state === 'waiting' && <CircularProgress aria-label={text('ScaleMarker')} />}
        {state === 'failed' && (
          <p role="alert" className={css.failure}>
            {text('ScaleMarkerImgErr')}
          </p>
        )}
      </div>
    </Dialog>
  );
}
