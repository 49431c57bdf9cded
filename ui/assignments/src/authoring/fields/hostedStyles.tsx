import { type ComponentType, createContext, use } from 'react';
import type { CSSObject } from 'tss-react';
import { makeStyles } from 'tss-react/mui';

/**
 * The sheet of a component and its parts: what a host gives to the component as `classes` reaches all of them.
 * `hosted` makes the component one that takes them.
 */
export function makeHostedStyles<Slot extends string>(name: string, rules: Record<Slot, CSSObject>) {
  type Classes = Partial<Record<Slot, string>>;
  const useSheet = makeStyles({ name })(rules);
  const Sheet = createContext<ReturnType<typeof useSheet> | null>(null);

  /** Worked out once for the component: its parts are many in a long list. Outside of one, a part has its own. */
  const useStyles = () => {
    const hosts = use(Sheet);
    // A part stays where it is, in a component or outside.
    // oxlint-disable-next-line react/rules-of-hooks
    return hosts ?? useSheet(undefined);
  };

  function hosted<Props extends object>(Component: ComponentType<Props>) {
    return function HostedComponent({ classes, ...props }: Props & { classes?: Classes }) {
      return (
        <Sheet value={useSheet(undefined, { props: { classes } })}>
          <Component {...(props as unknown as Props)} />
        </Sheet>
      );
    };
  }
  return { useStyles, hosted };
}
