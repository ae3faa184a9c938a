// Paints its rows of each picture that it is sent.
import { parentPort } from 'node:worker_threads';

import { paintRows } from './paint.mjs';

parentPort.on('message', (work) => {
    paintRows(...work);
    parentPort.postMessage('done');
});
