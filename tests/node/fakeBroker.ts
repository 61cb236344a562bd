import {EventEmitter} from 'node:events';

interface ConnectionOptions {
  reconnectPeriod: number;
}

const TRAVEL_TIME = 40;

/** Stands in for the broker, and for the package that connects to it: `vi.mock('mqtt', …)`. */
export function startFakeBroker() {
  let isReachable = true;
  /** What it keeps for whoever is away, until it restarts. */
  let kept: unknown[] = [];
  const connections = new Set<Connection>();

  /** Like the package's, it connects again after each pause that its options name at the time. */
  class Connection extends EventEmitter {
    /** The package takes a while to notice that a line is dead. */
    isAlive = false;
    disconnecting = false;
    private timer?: ReturnType<typeof setTimeout>;

    constructor(readonly options: ConnectionOptions) {
      super();
      connections.add(this);
      this.connect();
    }

    connect(): void {
      clearTimeout(this.timer);
      this.timer = setTimeout(() => (isReachable ? this.open() : this.close()), TRAVEL_TIME);
    }

    private open(): void {
      this.isAlive = true;
      this.emit('connect');
      for (const event of kept.splice(0)) this.receive(event);
    }

    receive(event: unknown): void {
      this.emit('message', 'inbox', JSON.stringify(event));
    }

    close(): void {
      clearTimeout(this.timer);
      this.isAlive = false;
      this.emit('close');
      if (this.disconnecting) return;
      this.timer = setTimeout(() => {
        this.emit('reconnect');
        this.connect();
      }, this.options.reconnectPeriod);
    }

    subscribeAsync = async () => {};
    publish = () => {};
    unsubscribe = () => {};
    endAsync = async () => {
      this.disconnecting = true;
      this.close();
      connections.delete(this);
    };
  }

  return {
    connect: (_url: string, options: ConnectionOptions) => new Connection(options),
    /** So many milliseconds later, and in the order of their coming. */
    publish(event: unknown, delay = TRAVEL_TIME): void {
      setTimeout(() => {
        const [connection] = [...connections].filter(({isAlive}) => isAlive);
        if (connection) connection.receive(event);
        else kept.push(event);
      }, delay);
    },
    setReachable(next: boolean, noticedAfter = 0): void {
      isReachable = next;
      const cut = [...connections].filter(({isAlive}) => isAlive && !next);
      for (const connection of cut) connection.isAlive = false;
      setTimeout(() => {
        for (const connection of cut) connection.close();
      }, noticedAfter);
    },
    /** What was kept is lost. */
    forget(): void {
      kept = [];
    },
  };
}
