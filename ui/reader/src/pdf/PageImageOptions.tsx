import Button from '@mui/material/Button';
import Stack from '@mui/material/Stack';
import ToggleButton from '@mui/material/ToggleButton';
import { MoveHorizontal, RotateCw } from 'lucide-react';
import { runInAction } from 'mobx';
import { observer } from 'mobx-react-lite';

import { useBookSession } from '../book/bookSession.ts';
import { pageImages } from './pageImages.ts';
import { Text } from './texts/index.ts';

/** How pictures of pages can be seen besides their size. */
export const PageImageOptions = observer(function PageImageOptions() {
  const { changeSettings } = useBookSession();
  const { isWide } = pageImages.seen;
  const rotate = () =>
    runInAction(() => {
      pageImages.rotation = (pageImages.rotation + 90) % 360;
    });
  return (
    <Stack direction="row" spacing={1}>
      <ToggleButton
        value="width"
        size="small"
        selected={isWide}
        onChange={() => changeSettings({ size: isWide ? 100 : 'width' })}
        sx={{ flex: 1, gap: 1 }}
      >
        <MoveHorizontal />
        <Text id="fitWidth" />
      </ToggleButton>
      <Button variant="outlined" startIcon={<RotateCw />} onClick={rotate} sx={{ flex: 1 }}>
        <Text id="rotate" />
      </Button>
    </Stack>
  );
});
