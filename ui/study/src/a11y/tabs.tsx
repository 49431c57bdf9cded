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
import { Identifiable, OwnerBox } from './owner.tsx';
import { enableVectorHandler } from './vectorHandler.ts';

type Child = ReactElement<Record<string, unknown>>;

export const AriaOrientation = { VERTICAL: 'vertical', HORIZONTAL: 'horizontal' } as const;

interface Registered {
  id: string;
  element: HTMLElement | null;
}

interface TabsState {
  orientation: string;
  tabs: readonly Registered[];
  panels: readonly Registered[];
  setTab: (id: string) => void;
  unsetTab: (id: string) => void;
  setPanel: (id: string) => void;
  unsetPanel: (id: string) => void;
  getMappedPanel: (tabId: string) => string | undefined;
  getMappedTab: (panelId: string) => string | undefined;
}

export const TabsContext = createContext<TabsState | undefined>(undefined);

/** The entry of the other list at the same place. */
export function getMappedById(
  id: string,
  own: readonly Registered[],
  others: readonly Registered[],
): string | undefined {
  return others[own.findIndex((one) => one.id === id)]?.id;
}

/** Tabs and panels anywhere below it belong together by their order. */
export function Tabs({ isVertical = false, children }: { isVertical?: boolean; children: Child }) {
  const [tabs, setTab, unsetTab] = useRegister();
  const [panels, setPanel, unsetPanel] = useRegister();
  const state = useMemo(
    (): TabsState => ({
      orientation: isVertical ? AriaOrientation.VERTICAL : AriaOrientation.HORIZONTAL,
      tabs,
      panels,
      setTab,
      unsetTab,
      setPanel,
      unsetPanel,
      getMappedPanel: (id) => getMappedById(id, tabs, panels),
      getMappedTab: (id) => getMappedById(id, panels, tabs),
    }),
    [isVertical, tabs, panels, setTab, unsetTab, setPanel, unsetPanel],
  );
  return <TabsContext value={state}>{cloneElement(children, { 'data-a11y-tabs': '' })}</TabsContext>;
}

export function TabList({ children }: { children: Child }) {
  const { orientation, tabs = [] } = useContext(TabsContext) ?? {};
  const id = useA11yId('tabs')('tablist');
  useEffect(() => {
    const list = document.querySelector<HTMLElement>(`[data-a11y-tablist="${CSS.escape(id)}"]`);
    const items = tabs.flatMap(({ element }) => element ?? []);
    return list ? enableVectorHandler(list, items) : undefined;
  }, [id, tabs]);
  return (
    <OwnerBox>
      {cloneElement(children, { role: 'tablist', 'data-a11y-tablist': id, 'aria-orientation': orientation })}
    </OwnerBox>
  );
}

export function Tab({ active, children }: { active: boolean; children: Child }) {
  const [id, setId] = useState<string>();
  const { setTab, unsetTab, getMappedPanel } = useContext(TabsContext) ?? {};
  const register = useCallback(
    (given: string) => {
      setId(given);
      setTab?.(given);
    },
    [setTab],
  );
  return (
    <Identifiable owned setId={register} unsetId={unsetTab}>
      {cloneElement(children, {
        role: 'tab',
        'aria-selected': active,
        'aria-controls': id && getMappedPanel?.(id),
        'data-a11y-tab': '',
        tabIndex: -1,
      })}
    </Identifiable>
  );
}

export function Tabpanel({ children = <div hidden /> }: { children?: Child }) {
  const [id, setId] = useState<string>();
  const { setPanel, unsetPanel, getMappedTab } = useContext(TabsContext) ?? {};
  const register = useCallback(
    (given: string) => {
      setId(given);
      setPanel?.(given);
    },
    [setPanel],
  );
  return (
    <Identifiable setId={register} unsetId={unsetPanel}>
      {cloneElement(children, {
        role: 'tabpanel',
        'aria-labelledby': id && getMappedTab?.(id),
        'data-a11y-tabpanel': '',
      })}
    </Identifiable>
  );
}

function useRegister() {
  const [list, setList] = useState<readonly Registered[]>([]);
  const add = useCallback(
    (id: string) => setList((all) => [...all, { id, element: document.getElementById(id) }]),
    [],
  );
  const remove = useCallback((id: string) => setList((all) => all.filter((one) => one.id !== id)), []);
  return [list, add, remove] as const;
}
