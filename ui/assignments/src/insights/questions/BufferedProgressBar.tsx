import { memo } from 'react';

interface BufferedProgressBarProps {
  /** Per cent of the bar. */
  value?: number;
  /** Per cent that follows, with stripes. */
  bufferValue?: number;
  /** Between the two, in pixels. */
  gap?: number;
  height?: number;
}

const TRACK = '#06111f';
const STRIPES = 'repeating-linear-gradient(135deg, #f57a89 0 12px, #ffb6b6 12px 24px)';

/** What is right, then what is wrong, on a dark track. */
export const BufferedProgressBar = memo(function BufferedProgressBar({
  value = 0,
  bufferValue = 0,
  gap = 0,
  height = 12,
}: BufferedProgressBarProps) {
  const rest = `${bufferValue}% - ${gap}px`;
  return (
    <div
      style={{
        boxSizing: 'border-box',
        width: '100%',
        minHeight: 12,
        height,
        padding: 2,
        borderRadius: 999,
        background: TRACK,
      }}
    >
      <div style={{ position: 'relative', height: '100%' }}>
        {value !== 0 && (
          <div
            style={{
              position: 'absolute',
              insetBlock: 0,
              insetInlineStart: 0,
              width: `${value}%`,
              background: '#18d6d6',
              borderRadius: value >= 100 ? 999 : undefined,
              borderStartStartRadius: 999,
              borderEndStartRadius: 999,
            }}
          />
        )}
        {bufferValue !== 0 && (
          <div
            style={{
              position: 'absolute',
              insetBlock: 0,
              insetInlineStart: `calc(${value}% + ${gap}px)`,
              width: `calc(${rest})`,
              background: STRIPES,
              ...(value === 0 && {
                borderRadius: bufferValue >= 100 ? 999 : undefined,
                borderStartStartRadius: 999,
                borderEndStartRadius: 999,
              }),
            }}
          />
        )}
      </div>
    </div>
  );
});
