/*
 * Turns tables of "METHOD /path/:param" into one lookup. The routes are parsed and sorted once; a
 * lookup then tries them in order and returns the first match with its parameters, or undefined.
 */
import type {Exchange, Routes} from './exchange';

export interface RouteMatch<Kind extends Exchange> {
  params: Record<string, string>;
  handle: (exchange: Kind) => unknown;
}

export type Router<Kind extends Exchange> = (method: string, path: string) => RouteMatch<Kind> | undefined;

/** A router over the tables; where two routes match, the one without parameters wins. */
export function makeRouter<Kind extends Exchange>(...tables: Routes<Kind>[]): Router<Kind> {
  // Sorting keeps ties in order, so among routes with equally many parameters the earlier table
  // wins.
  const routes = tables
    .flatMap(table => Object.entries(table))
    .map(([route, handle]) => ({...parseRoute(route), handle}))
    .sort((one, other) => one.names.length - other.names.length);

  return (method, path) => {
    for (const {method: wanted, pattern, names, handle} of routes) {
      const found = wanted === method && pattern.exec(path);
      if (found) {
        // Decoding after the match lets an encoded slash, %2F, stay inside one parameter.
        const values = found.slice(1).map(decodeURIComponent);
        return {params: Object.fromEntries(names.map((name, index) => [name, values[index]])), handle};
      }
    }
    return undefined;
  };
}

function parseRoute(route: string) {
  const [method, path] = route.split(' ');
  const names = [...path.matchAll(/:(\w+)/g)].map(([, name]) => name);
  // `/files/:id.json` becomes `^/files/([^/]+)\.json$`: a parameter is never empty and never spans
  // a slash.
  const pattern = new RegExp(`^${path.replace(/[.]/g, '\\.').replace(/:\w+/g, '([^/]+)')}$`);
  return {method, names, pattern};
}
