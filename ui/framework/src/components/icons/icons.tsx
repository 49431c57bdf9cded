import { type ReactNode, type SVGProps, useId } from 'react';

const GREY = '#6A7070';
const TEAL = '#047B9C';

interface IconDrawing {
  viewBox: string;
  width: number;
  height: number;
  color?: string;
  /** Colours by their place between 0 and 1; in place of `color` until another is asked for. */
  gradient?: Record<string, string>;
  children: ReactNode;
}

const LARGE_SHEET = { viewBox: '0 0 24 24', width: 24, height: 24 };
const PLAY_TRIANGLE = (
  <path d="M6 4.2v15.6a1.3 1.3 0 0 0 2 1.1l12-7.8a1.3 1.3 0 0 0 0-2.2L8 3.1a1.3 1.3 0 0 0-2 1.1z" />
);
const PAUSE_BARS = (
  <path d="M7 3.5h2a1 1 0 0 1 1 1v15a1 1 0 0 1-1 1H7a1 1 0 0 1-1-1v-15a1 1 0 0 1 1-1zm8 0h2a1 1 0 0 1 1 1v15a1 1 0 0 1-1 1h-2a1 1 0 0 1-1-1v-15a1 1 0 0 1 1-1z" />
);

/** The core components' own icons; screens take theirs from the icon library of the theme. */
export const icons = {
  // Both arrows keep their place on the sheet they were drawn on: hosts pass these view boxes.
  Next: createIcon({
    viewBox: '1209 28 18 9',
    width: 24,
    height: 12,
    children: <path d="M1209.75 32.5h16.5m-3.75-3.75 3.75 3.75-3.75 3.75" {...line(1.4)} />,
  }),
  Prev: createIcon({
    viewBox: '24 28 18 9',
    width: 24,
    height: 12,
    children: <path d="M41.25 32.5h-16.5m3.75-3.75-3.75 3.75 3.75 3.75" {...line(1.4)} />,
  }),
  Play: createIcon({
    viewBox: '0 0 19 20',
    width: 19,
    height: 20,
    color: TEAL,
    children: (
      <path d="M2 2.6v14.8a1.4 1.4 0 0 0 2.1 1.2l12.6-7.4a1.4 1.4 0 0 0 0-2.4L4.1 1.4A1.4 1.4 0 0 0 2 2.6z" />
    ),
  }),
  Close: createIcon({
    viewBox: '0 0 18 18',
    width: 18,
    height: 18,
    color: 'currentColor',
    children: <path d="m3 3 12 12M15 3 3 15" {...line(1.8)} />,
  }),
  Pause: createIcon({ ...LARGE_SHEET, color: TEAL, children: PAUSE_BARS }),
  AudioPlay: createIcon({ ...LARGE_SHEET, color: TEAL, children: PLAY_TRIANGLE }),
  AudioPause: createIcon({ ...LARGE_SHEET, color: TEAL, children: PAUSE_BARS }),
  NavAudioPlay: createIcon({
    viewBox: '0 0 24 24',
    width: 20,
    height: 19,
    color: TEAL,
    children: PLAY_TRIANGLE,
  }),
  NavAudioPause: createIcon({
    viewBox: '0 0 24 24',
    width: 18,
    height: 18,
    color: TEAL,
    children: PAUSE_BARS,
  }),
  TocAudioPlay: createIcon({
    ...LARGE_SHEET,
    color: TEAL,
    children: (
      <>
        <circle cx="12" cy="12" r="10.8" {...line(1.4)} />
        <path d="M9.6 7.4v9.2a.7.7 0 0 0 1.1.6l6.6-4.6a.7.7 0 0 0 0-1.2l-6.6-4.6a.7.7 0 0 0-1.1.6z" />
      </>
    ),
  }),
  TocAudioPause: createIcon({
    ...LARGE_SHEET,
    color: TEAL,
    children: (
      <>
        <circle cx="12" cy="12" r="10.8" {...line(1.4)} />
        <path d="M9.6 8v8m4.8-8v8" {...line(2)} />
      </>
    ),
  }),
  NavClose: createIcon({
    ...LARGE_SHEET,
    color: 'currentColor',
    children: <path d="m6 6 12 12M18 6 6 18" {...line(1.8)} />,
  }),
  Minimize: createIcon({
    ...LARGE_SHEET,
    color: 'currentColor',
    children: <path d="M5 18.5h14" {...line(1.8)} />,
  }),
  Maximize: createIcon({
    ...LARGE_SHEET,
    color: 'currentColor',
    children: <path d="M14 5h5v5m0-5-6 6M10 19H5v-5m0 5 6-6" {...line(1.8)} />,
  }),
  Check: createIcon({
    ...LARGE_SHEET,
    color: 'currentColor',
    children: <path d="m5 12.5 4.5 4.5L19 7.5" {...line(2)} />,
  }),
  Menu: createIcon({
    ...LARGE_SHEET,
    color: 'currentColor',
    children: <path d="M4 7h16M4 12h16M4 17h16" {...line(1.8)} />,
  }),
  ChevronDown: createIcon({
    viewBox: '0 0 8 5',
    width: 8,
    height: 5,
    gradient: { '0': '#01CBB7', '0.604167': '#007899', '1': '#005F79' },
    children: <path d="M4 5 .3 1.2a.7.7 0 0 1 1-1L4 3 6.7.2a.7.7 0 0 1 1 1z" />,
  }),
};

function createIcon({ color: ownColor = GREY, gradient, children, ...drawing }: IconDrawing) {
  return function Icon({ color, ...properties }: SVGProps<SVGSVGElement>) {
    const gradientId = useId();
    const isNamed = 'aria-label' in properties || 'aria-labelledby' in properties;
    return (
      <svg
        {...drawing}
        fill={color ?? (gradient ? `url(#${gradientId})` : ownColor)}
        color={color ?? ownColor}
        role={isNamed ? 'img' : undefined}
        aria-hidden={isNamed ? undefined : true}
        {...properties}
      >
        {gradient && (
          <linearGradient id={gradientId} x2="1" y2="1">
            {Object.entries(gradient).map(([offset, stopColor]) => (
              <stop key={offset} offset={offset} stopColor={stopColor} />
            ))}
          </linearGradient>
        )}
        {children}
      </svg>
    );
  };
}

function line(strokeWidth: number) {
  return {
    fill: 'none',
    stroke: 'currentColor',
    strokeWidth,
    strokeLinecap: 'round',
    strokeLinejoin: 'round',
  } as const;
}
