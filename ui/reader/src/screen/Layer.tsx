import Box from '@mui/material/Box';
import type { ComponentProps } from 'react';

/** Fills the stage. Like a frame, it shows no mark of its own when the keys are with it. */
export function Layer({
  isShown,
  sx,
  children,
  ...attributes
}: { isShown: boolean; component?: 'section' } & ComponentProps<typeof Box>) {
  return (
    <Box
      {...attributes}
      data-shown={isShown || undefined}
      sx={{
        position: 'absolute',
        inset: 0,
        visibility: isShown ? 'visible' : 'hidden',
        outline: 0,
        ...(sx as object),
      }}
    >
      {children}
    </Box>
  );
}
