import type { ComponentStates } from '@velmora/framework/components';

export interface StatesModule {
  componentStates: ComponentStates | ComponentStates[];
}

export interface ListedComponent extends ComponentStates {
  /** The folder below `ui/`, such as "framework/core". */
  area: string;
}

const files = import.meta.glob<StatesModule>(['../**/*.states.tsx', '!**/node_modules/**']);

/** All components, and the files that could not be loaded: one that is half written must not hide the rest. */
export async function loadComponents() {
  const components: ListedComponent[] = [];
  const failures: string[] = [];
  await Promise.all(
    Object.keys(files).map(async (path) => {
      try {
        components.push(...(await loadFile(path)));
      } catch (error) {
        failures.push(`${path}: ${String(error)}`);
      }
    }),
  );
  components.sort((a, b) => a.area.localeCompare(b.area) || a.component.localeCompare(b.component));
  return { components, failures };
}

/** Looks first into the file that is named like the component, so that a state's page loads little else. */
export async function findComponent(name: string): Promise<ListedComponent | undefined> {
  const isNamesake = (path: string) => path.toLowerCase().endsWith(`/${name.toLowerCase()}.states.tsx`);
  for (const path of Object.keys(files).toSorted((a, b) => Number(isNamesake(b)) - Number(isNamesake(a)))) {
    const found = (await loadFile(path)).find(({ component }) => component === name);
    if (found) return found;
  }
  return undefined;
}

async function loadFile(path: string): Promise<ListedComponent[]> {
  const { componentStates } = await files[path]!();
  const area = path.replace('../', '').replace('/src/', '/').split('/').slice(0, 2).join('/');
  return [componentStates].flat().map((listed) => ({ ...listed, area }));
}
