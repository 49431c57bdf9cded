import Box from '@mui/material/Box';
import { env } from '@velmora/framework/environment';
import { BrowserNotice, TagManager } from '@velmora/framework/notices';
import { pushGlobalParams } from '@velmora/framework/reports';
import { useEffect } from 'react';

const tagManager = { gtmId: env.GTM_CONTAINER_ID, auth: env.GTM_AUTH, preview: env.GTM_PREVIEW };

/** What may come after the first screen. The notice lies over the screens, each of which fills the window. */
export function Notices() {
  useEffect(pushGlobalParams, []);
  return (
    <>
      <TagManager gtmArgs={tagManager} delayedGTM />
      <Box sx={{ position: 'fixed', insetInline: '24px', bottom: '24px', zIndex: 'snackbar' }}>
        <BrowserNotice />
      </Box>
    </>
  );
}
