import {type TurboModule, TurboModuleRegistry} from 'react-native';

const found = new Map<string, object>();

/** Modules of the new architecture hand out their constants through a function; ours are read as members. */
function withConstants(module: TurboModule): object {
  const constants = module.getConstants?.();
  return constants ? Object.assign(Object.create(module), constants) : module;
}

export function findHostModule(name: string): object | undefined {
  const known = found.get(name);
  if (known) return known;
  const module = TurboModuleRegistry.get<TurboModule>(name);
  if (!module) return undefined;
  const usable = withConstants(module);
  found.set(name, usable);
  return usable;
}
