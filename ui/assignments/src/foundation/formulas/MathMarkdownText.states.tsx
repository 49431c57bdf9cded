import type { ComponentStates } from '@velmora/framework/components';

import { MathMarkdownText } from './MathMarkdownText.tsx';

const TEXTS = {
  'markdown and formulas': 'The speed is \\(v = \\lambda f\\), *always*, and $$\\sqrt{2}$$ is no fraction.',
  'prices beside a formula': 'A shirt costs $5 and a hat $10: $x + y$ = 15.',
  'several lines': 'Find\n\n- the **period**\n- the wavelength',
};

export const componentStates: ComponentStates = {
  component: 'MathMarkdownText',
  states: Object.fromEntries(
    Object.entries(TEXTS).map(([name, text]) => [name, () => <MathMarkdownText text={text} />]),
  ),
};
