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
