export { Slider } from './Slider.tsx';
export { type SliderOptions, type SliderState, useSlider } from './useSlider.ts';
