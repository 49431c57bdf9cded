import {
  cloneElement,
  createContext,
  type ReactElement,
  useCallback,
  useContext,
  useEffect,
  useMemo,
  useState,
} from 'react';

import { useA11yId } from './ids.ts';

type Child = ReactElement<Record<string, unknown>>;

interface Ownership {
  setOwned: (id: string) => void;
  unsetOwned: (id: string) => void;
  owned: readonly string[];
  ownerRootId: string;
}

/** Which elements belong to one that isn't above them in the document. */
export const OwnerContext = createContext<Ownership | undefined>(undefined);

/** The place within which elements find their owner. */
export function OwnerRoot({ children }: { children: Child }) {
  const ownerRootId = useA11yId('owner-state')('owner-root');
  const [owned, setAll] = useState<readonly string[]>([]);
  const setOwned = useCallback((id: string) => setAll((ids) => [...ids.filter((one) => one !== id), id]), []);
  const unsetOwned = useCallback((id: string) => setAll((ids) => ids.filter((one) => one !== id)), []);
  const ownership = useMemo(
    () => ({ setOwned, unsetOwned, owned, ownerRootId }),
    [setOwned, unsetOwned, owned, ownerRootId],
  );
  return (
    <OwnerContext value={ownership}>
      {cloneElement(children, { 'data-a11y-owner-root': ownerRootId })}
    </OwnerContext>
  );
}

/** The element that owns the others; a note of them alone where the document says it already. */
export function Owner({ skipAriaOwns = false, children }: { skipAriaOwns?: boolean; children: Child }) {
  const { owned = [], ownerRootId } = useContext(OwnerContext) ?? {};
  const list = owned.join(' ') || undefined;
  return cloneElement(children, {
    'data-a11y-owner': '',
    'data-a11y-owner-root-link': ownerRootId,
    [skipAriaOwns ? 'data-a11y-owns' : 'aria-owns']: list,
  });
}

export function OwnerBox({ skipAriaOwns, children }: { skipAriaOwns?: boolean; children: Child }) {
  return (
    <OwnerRoot>
      <Owner skipAriaOwns={skipAriaOwns}>{children}</Owner>
    </OwnerRoot>
  );
}

interface IdentifiableProps {
  owned?: boolean;
  setId?: (id: string) => void;
  unsetId?: (id: string) => void;
  children: Child;
}

/** Gives its child an id that others can refer to as long as it is there. */
export function Identifiable({ owned = false, setId, unsetId, children }: IdentifiableProps) {
  const id = useA11yId('identifiable')('owned-idref');
  const { setOwned, unsetOwned, ownerRootId } = useContext(OwnerContext) ?? {};
  useEffect(() => {
    if (owned) setOwned?.(id);
    setId?.(id);
    return () => {
      if (owned) unsetOwned?.(id);
      unsetId?.(id);
    };
  }, [id, owned, setId, unsetId, setOwned, unsetOwned]);
  return cloneElement(children, {
    id,
    'data-a11y-idref': id,
    ...(owned ? { 'data-a11y-owned-by': ownerRootId } : {}),
  });
}
