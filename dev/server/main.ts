import {startServer} from './server';

const DEFAULT_PORT = 8080;

const {url} = await startServer({port: Number(process.env.PORT ?? DEFAULT_PORT), page: true});
console.log(`\n  The messenger runs at ${url}\n`);
