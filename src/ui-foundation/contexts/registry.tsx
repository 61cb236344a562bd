import type {ComponentType} from 'react';

/** Views by name, each with the function that loads its module when it is first needed. */
export type Registry<Module = unknown> = Record<string, () => Module>;

// biome-ignore lint/suspicious/noExplicitAny: a registry holds views of every kind, and the caller knows which
type AnyView = ComponentType<any>;

export interface ViewModule {
  component: AnyView;
}

/** A view whose module is loaded when it is drawn for the first time. */
export function wrapperComponent<Props extends object = Record<string, unknown>>(
  registry: Registry<ViewModule>,
  name: string,
): ComponentType<Props> {
  let View: AnyView | undefined;
  const draw = (props: Props) => {
    View ??= wrappedModule(registry, name).component;
    return <View {...props} />;
  };
  return Object.assign(draw, {displayName: name});
}

/** The module behind a name, loaded at the first call. */
export function wrappedModule<Module>(registry: Registry<Module>, name: string): Module {
  const load = Object.hasOwn(registry, name) ? registry[name] : undefined;
  if (!load) throw new Error(`Nothing is registered under the name ${name}`);
  return load();
}
