import createCache from '@emotion/cache';
import rtlPlugin from '@mui/stylis-plugin-rtl';

/** Mirrors the left and right of component styles; our own style sheets use logical sides and need no help. */
export const stylisPlugins = { ltr: undefined, rtl: [rtlPlugin] };

export const styleCaches = {
  ltr: createCache({ key: 'velmora' }),
  rtl: createCache({ key: 'velmora-rtl', stylisPlugins: stylisPlugins.rtl }),
};
