import { createServer } from 'node:net';
import { listen } from './listen.ts';

// Whoever starts the app hears of a wrong setting before it is built.
(await listen(createServer())).close();
