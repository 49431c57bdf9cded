import { createElement, type ElementType, type ReactNode } from 'react';

interface ConditionalWrapperProps {
  condition: boolean;
  wrapper?: ElementType;
  wrapperProps?: object;
  children: ReactNode;
}

export function ConditionalWrapper({ condition, wrapper, wrapperProps, children }: ConditionalWrapperProps) {
  return condition && wrapper ? createElement(wrapper, wrapperProps, children) : children;
}
