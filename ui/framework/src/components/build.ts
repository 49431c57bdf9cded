import { createContext, useContext } from 'react';

/** What distinguishes the builds of the core library; one code serves them all and reads this record. */
export interface CoreBuild {
  /** Reported by the components' analytics events as `componentVersion`. */
  version: string;
  /** Which content texts count as math: any notation, or MathML alone. */
  mathNotations: 'all' | 'mathml';
  headerHeading: 'h5' | 'h2';
  /** `Thumbnail` has a description of its own for pictures without one. */
  describesEveryThumbnail: boolean;
  /** The call-to-action text of `Overlay` is a button for the keyboard too. */
  overlayTextIsButton: boolean;
  /** `Header`, `Navigation` and `Thumbnail` bring their own locale provider. */
  ownLocaleProvider: boolean;
}

export const MAIN_BUILD: CoreBuild = {
  version: '7.2.3-27',
  mathNotations: 'all',
  headerHeading: 'h5',
  describesEveryThumbnail: true,
  overlayTextIsButton: false,
  ownLocaleProvider: false,
};

export const SECOND_BUILD: CoreBuild = {
  version: '8.0.11-alpha.4',
  mathNotations: 'mathml',
  headerHeading: 'h2',
  describesEveryThumbnail: false,
  overlayTextIsButton: true,
  ownLocaleProvider: true,
};

const CoreBuildContext = createContext(MAIN_BUILD);

/** Screens that want another build than the main one wrap their components in this provider. */
export const CoreBuildProvider = CoreBuildContext.Provider;

export function useCoreBuild(): CoreBuild {
  return useContext(CoreBuildContext);
}
