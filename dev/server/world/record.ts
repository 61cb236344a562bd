import type {IncomingHttpHeaders} from 'node:http';
import type {World} from './world';

export interface RecordedRequest {
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string>;
  body?: unknown;
  time: number;
}

/** What a test has asked for the next requests whose path begins so. */
export interface PreparedAnswer {
  method?: string;
  path: string;
  /** 0 cuts the connection. */
  status?: number;
  headers?: Record<string, string>;
  body?: unknown;
  delay?: number;
  /** It is the request that takes so long, and not the answer. */
  arrivesLate?: boolean;
  times: number;
}

export function takePreparedAnswer(world: World, method: string, path: string): PreparedAnswer | undefined {
  const found = world.preparedAnswers.find(
    answer => path.startsWith(answer.path) && (answer.method ?? method).toUpperCase() === method,
  );
  if (found) {
    found.times -= 1;
    if (found.times <= 0) world.preparedAnswers.splice(world.preparedAnswers.indexOf(found), 1);
  }
  return found;
}

/** Node has already written the names in lower case. */
export function plainHeaders(headers: IncomingHttpHeaders): Record<string, string> {
  return Object.fromEntries(
    Object.entries(headers).map(([name, value]) => [
      name,
      Array.isArray(value) ? value.join(', ') : (value ?? ''),
    ]),
  );
}
