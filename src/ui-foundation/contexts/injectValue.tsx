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
