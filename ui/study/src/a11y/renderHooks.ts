import { type RefObject, useEffect, useRef, useState } from 'react';

/** Whether the component is drawn for the first time. */
export function useFirstRender(): boolean {
  const [isFirst, setFirst] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setFirst(false));
    return () => clearTimeout(timer);
  }, []);
  return isFirst;
}

/** The value before its last change. */
export function usePrevious<Value>(value: Value): Value | undefined {
  const [pair, setPair] = useState<{ current: Value; previous?: Value }>({ current: value });
  if (pair.current !== value) setPair({ current: value, previous: pair.current });
  return pair.previous;
}

/** A reference to the newest value, for handlers that outlive a drawing. */
export function useRefProxy<Value>(value: Value): RefObject<Value> {
  const proxy = useRef(value);
  useEffect(() => {
    proxy.current = value;
  });
  return proxy;
}
