import type { ReactNode } from 'react';

interface RenderGateProps {
  isReadyToRender?: boolean;
  loader: ReactNode;
  children: ReactNode;
}

/** Shows a loader until what it stands for can be drawn. */
export function RenderGate({ isReadyToRender = false, loader, children }: RenderGateProps) {
  return isReadyToRender ? children : loader;
}
