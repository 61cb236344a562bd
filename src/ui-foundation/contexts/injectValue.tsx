import type {ComponentType} from 'react';

export type Without<Props, Name extends PropertyKey> = Omit<Props, Name>;

/** Makes the wrapper that hands what a hook gives to views that cannot call the hook themselves. */
export function injectValue<Name extends string, Value>(name: Name, useValue: () => Value) {
  return <Props extends object>(View: ComponentType<Props>): ComponentType<Without<Props, Name>> => {
    function WithValue(props: Without<Props, Name>) {
      const all = {...props, [name]: useValue()} as unknown as Props;
      return <View {...all} />;
    }
    WithValue.displayName = `${name}(${View.displayName ?? View.name})`;
    return WithValue;
  };
}

/** The same for a hook that gives a record: each of its fields becomes a property. */
export const injectValues =
  <Values extends object>(useValues: () => Values) =>
  <Props extends Partial<Values>>(View: ComponentType<Props>): ComponentType<Without<Props, keyof Values>> =>
    function WithValues(props) {
      return <View {...({...props, ...useValues()} as unknown as Props)} />;
    };
