/*
 * Starts the server with its page on `PORT`, or on 8080 when that is unset; a taken port ends the
 * process with advice, and other errors are thrown on.
 */
import {startServer} from './server';

const DEFAULT_PORT = 8080;
const port = Number(process.env.PORT ?? DEFAULT_PORT);

try {
  const {url} = await startServer({port, page: true});
  console.log(`\n  The messenger runs at ${url}\n`);
} catch (error) {
  if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
  console.error(`Port ${port} is taken. Choose another one: PORT=8081 npm start`);
  process.exit(1);
}
