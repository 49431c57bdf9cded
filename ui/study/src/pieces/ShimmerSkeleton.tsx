import css from './pieces.module.css';

interface ShimmerSkeletonProps {
  width?: number | string;
  height?: number | string;
}

/** Stands where something is loading. */
export function ShimmerSkeleton({ width, height }: ShimmerSkeletonProps) {
  return <div aria-hidden className={css.shimmer} style={{ width, height }} />;
}
