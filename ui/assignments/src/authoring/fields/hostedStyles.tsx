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
  const HostClasses = createContext<Classes | undefined>(undefined);

  const useStyles = () => useSheet(undefined, { props: { classes: use(HostClasses) } });

  function hosted<Props extends object>(Component: ComponentType<Props>) {
    return function HostedComponent({ classes, ...props }: Props & { classes?: Classes }) {
      return (
        <HostClasses value={classes}>
          <Component {...(props as unknown as Props)} />
        </HostClasses>
      );
    };
  }
  return { useStyles, hosted };
}
