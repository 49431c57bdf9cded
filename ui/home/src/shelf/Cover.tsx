import Box from '@mui/material/Box';
import { Check } from 'lucide-react';

import { clampTo } from './clampTo.ts';
import { useCover } from './useCover.ts';

interface CoverProps {
  address: string | undefined;
  title: string;
  /** Books that are on this machine carry a mark. */
  isStored: boolean;
  isFaded: boolean;
}

/** A book seen from the front. One without a picture shows its title on the cloth. */
export function Cover({ address, title, isStored, isFaded }: CoverProps) {
  const { picture, isMissing } = useCover(address);
  return (
    <Box
      aria-hidden
      sx={{
        position: 'relative',
        flex: 'none',
        alignSelf: 'flex-start',
        width: '7.875rem',
        aspectRatio: '3 / 4',
        borderRadius: '3px 6px 6px 3px',
        bgcolor: isMissing ? '#00414f' : 'surface.sunken',
        boxShadow: 6,
        filter: isFaded ? 'grayscale(1)' : undefined,
        opacity: isFaded ? 0.6 : 1,
        overflow: 'hidden',
        // The fold along the spine.
        '&::after': {
          content: '""',
          position: 'absolute',
          inset: 0,
          background:
            'linear-gradient(90deg, rgba(0,0,0,.22), rgba(255,255,255,.22) 3%, rgba(0,0,0,.14) 6%, transparent 9%)',
        },
      }}
    >
      {picture && (
        <img
          src={picture}
          alt=""
          style={{ width: '100%', height: '100%', objectFit: 'cover', display: 'block' }}
        />
      )}
      {isMissing && !picture && (
        <Box
          sx={{
            margin: '1.5rem 0.375rem 0 1.125rem',
            color: '#fff',
            fontFamily: (theme) => theme.typography.h1.fontFamily,
            fontSize: '0.75rem',
            fontWeight: 600,
            lineHeight: 1.3,
            hyphens: 'auto',
            ...clampTo(6),
          }}
        >
          {title}
        </Box>
      )}
      {isStored && <StoredMark />}
    </Box>
  );
}

function StoredMark() {
  return (
    <Box
      sx={{
        position: 'absolute',
        insetInlineEnd: 8,
        bottom: 8,
        zIndex: 1,
        display: 'grid',
        placeItems: 'center',
        width: '1.625rem',
        height: '1.625rem',
        borderRadius: '50%',
        border: '2px solid #fff',
        bgcolor: '#1f6f43',
        color: '#fff',
      }}
    >
      <Check size="1rem" strokeWidth={3} />
    </Box>
  );
}
