import { useId } from 'react';

/** A cap on a disc that is the same in every theme. */
export function TutorIcon() {
  const id = useId();
  return (
    <svg viewBox="0 0 40 40" width="24" height="24" aria-hidden>
      <radialGradient id={id}>
        <stop offset="0" stopColor="#4d4d4d" />
        <stop offset="1" stopColor="#303030" />
      </radialGradient>
      <circle cx="20" cy="18.89" r="13.125" fill={`url(#${id})`} />
      <path d="m20 12.6 8 3.6-8 3.6-8-3.6z" fill="#fff" />
      <path
        d="M15.4 18.6v4c1.3 1.3 2.9 1.9 4.6 1.9s3.3-.6 4.6-1.9v-4M28 16.2v5"
        fill="none"
        stroke="#fff"
        strokeWidth="1.6"
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </svg>
  );
}
