/** Has processes rest for most of the time, as if their processor were so much slower. */
import {workerData} from 'node:worker_threads';

const RUN_FOR = 10;
const {processes, times} = workerData;
const nobody = new Int32Array(new SharedArrayBuffer(4));

while (true) {
  for (const id of processes) process.kill(id, 'SIGSTOP');
  Atomics.wait(nobody, 0, 0, RUN_FOR * (times - 1));
  for (const id of processes) process.kill(id, 'SIGCONT');
  Atomics.wait(nobody, 0, 0, RUN_FOR);
}
