import css from './AudioButton.module.css';

/** Rings that go out from the item that plays. */
export function RipplePulseIcon({ color = '#1D7A98' }: { color?: string }) {
  return (
    <svg
      id="Ripple-Active-Pulse-Icon"
      aria-hidden
      viewBox="0 0 54 54"
      className={css.ripple}
      fill="none"
      stroke={color}
    >
      <circle cx="27" cy="27" r="6" strokeWidth="1" data-animator-group="true" data-animator-type="2" />
      <circle cx="27" cy="27" r="3.5" strokeWidth="1" data-animator-group="true" data-animator-type="2" />
      <circle cx="27" cy="27" r="1" fill={color} />
    </svg>
  );
}
