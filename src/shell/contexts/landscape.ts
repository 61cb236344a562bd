import {useMemo} from 'react';
import {injectValues} from '../../ui-foundation/contexts/injectValue';
import {useOrientation} from '../../ui-foundation/contexts/orientation';

export interface IfLandscape {
  ifLandscape<Landscape, Portrait>(landscape: Landscape, portrait: Portrait): Landscape | Portrait;
  /** Lists are joined, the base first; records are laid over the base. In portrait the base stays as it is. */
  mergeIfLandscape<Extra, Base>(extra: Extra, base: Base): Merged<Extra, Base>;
}

type Merged<Extra, Base> = Base extends readonly (infer Item)[]
  ? (Item | (Extra extends readonly (infer More)[] ? More : never))[]
  : Base & Partial<Extra>;

const isRecord = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

function merge(extra: unknown, base: unknown): unknown {
  if (Array.isArray(extra) && Array.isArray(base)) return [...base, ...extra];
  return isRecord(extra) && isRecord(base) ? {...base, ...extra} : extra;
}

const forOrientation = (isLandscape: boolean): IfLandscape => ({
  ifLandscape: (landscape, portrait) => (isLandscape ? landscape : portrait),
  mergeIfLandscape: <Extra, Base>(extra: Extra, base: Base) =>
    (isLandscape ? merge(extra, base) : base) as Merged<Extra, Base>,
});

/** Both functions stay the same until the device is turned. */
export function useIfLandscape(): IfLandscape {
  const {isLandscape} = useOrientation();
  return useMemo(() => forOrientation(isLandscape), [isLandscape]);
}

export const withIfLandscape = injectValues(useIfLandscape);
