/*
 * Relays TCP between a free local port and the server's port, so that one device can lose its
 * connections, and be refused new ones, while the server runs on.
 */
import type {AddressInfo} from 'node:net';
import {connect, createServer, type Socket} from 'node:net';

/** The connection of one device to the server. It can be cut, as in a tunnel. */
export async function startLine(serverUrl: string) {
  const sockets = new Set<Socket>();
  let isCut = false;

  const line = createServer(near => {
    if (isCut) {
      near.destroy();
      return;
    }
    const far = connect(Number(new URL(serverUrl).port), '127.0.0.1');
    for (const socket of [near, far]) {
      sockets.add(socket);
      // Without a listener, an 'error' event would throw; the cleaning up is left to 'close',
      // which follows it.
      socket.on('error', () => {});
      socket.on('close', () => {
        sockets.delete(socket);
        near.destroy();
        far.destroy();
      });
    }
    near.pipe(far).pipe(near);
  });
  await new Promise<void>(resolve => line.listen(0, '127.0.0.1', resolve));

  const cut = (): void => {
    isCut = true;
    for (const socket of sockets) socket.destroy();
  };

  return {
    url: `http://localhost:${(line.address() as AddressInfo).port}`,
    cut,
    mend(): void {
      isCut = false;
    },
    async close(): Promise<void> {
      // The listener finishes closing once its connections have ended, so they are cut first.
      cut();
      await new Promise(resolve => line.close(resolve));
    },
  };
}
