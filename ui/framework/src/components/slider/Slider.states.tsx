import Button from '@mui/material/Button';
import Stack from '@mui/material/Stack';

import type { ComponentStates } from '../componentStates.ts';
import { Slider } from './Slider.tsx';
import { type SliderOptions, useSlider } from './useSlider.ts';

export const componentStates: ComponentStates = {
  component: 'Slider',
  states: {
    'slides that share the width': () => <Sample count={20} slidesToShow={4} />,
    'slides of their own width': () => <Sample count={12} />,
    'one page': () => <Sample count={3} slidesToShow={4} />,
  },
};

export function Sample({ count, ...options }: SliderOptions & { count: number }) {
  const slider = useSlider(options);
  return (
    <Stack spacing={2} sx={{ width: 640 }}>
      <Slider slider={slider} gap={8} track={{ role: 'group', 'aria-label': 'Chapters' }}>
        {Array.from({ length: count }, (_, index) => (
          <Button key={index} variant="outlined" fullWidth sx={{ minWidth: 180, height: 96 }}>
            Chapter {index + 1}
          </Button>
        ))}
      </Slider>
      <Stack direction="row" spacing={1}>
        <Button disabled={!slider.previous} onClick={slider.previous}>
          Back
        </Button>
        <Button disabled={!slider.next} onClick={slider.next}>
          On
        </Button>
        <output>{`${slider.first + 1} to ${slider.first + slider.visible}`}</output>
      </Stack>
    </Stack>
  );
}
