import type {HostModules} from './hostModuleTypes';

declare global {
  /** A page may put its modules here before it loads the messenger. */
  var QLRHostModules: HostModules | undefined;
}

/** Adds modules of the page to those that it has given already. */
export function registerHostModules(modules: HostModules): void {
  globalThis.QLRHostModules = {...globalThis.QLRHostModules, ...modules};
}

export function findHostModule(name: string): object | undefined {
  const modules: Record<string, object | undefined> = globalThis.QLRHostModules ?? {};
  return Object.hasOwn(modules, name) ? modules[name] : undefined;
}
