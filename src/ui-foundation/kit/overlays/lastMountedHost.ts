import {useEffect} from 'react';

/**
 * For views that stand once in the messenger and that any code may talk to: the one mounted last answers, and nobody
 * answers while none is there.
 */
export function lastMountedHost<Host extends object>() {
  const hosts: Host[] = [];
  return {
    current: (): Host | undefined => hosts.at(-1),
    /** The host must stay the same object for as long as its view is there. */
    useRegister(host: Host): void {
      // biome-ignore lint/correctness/useExhaustiveDependencies: the list of hosts is always the same one
      useEffect(() => {
        hosts.push(host);
        return () => {
          hosts.splice(hosts.indexOf(host), 1);
        };
      }, [host]);
    },
  };
}
