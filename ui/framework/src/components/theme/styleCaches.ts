import createCache from '@emotion/cache';
import rtlPlugin from '@mui/stylis-plugin-rtl';

/** Mirrors the left and right of component styles; our own style sheets use logical sides and need no help. */
export const stylisPlugins = { ltr: undefined, rtl: [rtlPlugin] };

/** In development, too, rules go straight into their sheet: written as text, each has the browser read all others anew. */
const speedy = true;

export const styleCaches = {
  ltr: createCache({ key: 'velmora', speedy }),
  rtl: createCache({ key: 'velmora-rtl', stylisPlugins: stylisPlugins.rtl, speedy }),
};
