/** Which page is asked for: the one before the boundary message, with older messages, or the one after it. */
export const CURSOR_DIRECTIONS = {BEFORE: 'B', AFTER: 'A'} as const;

const readField = (index: number) => (cursor: string) => cursor.split('_')[index];

/** A paging cursor: the direction, and the boundary message's time and id, joined by "_". */
export class CursorBuilder {
  private readonly fields: string[];

  constructor(cursor?: string) {
    this.fields = cursor === undefined ? ['0', '1', '2'] : cursor.split('_');
  }

  setDirection(direction = ''): this {
    this.fields[0] = direction;
    return this;
  }

  setMessageCreationTime(time?: number): this {
    this.fields[1] = time === undefined ? '' : String(time);
    return this;
  }

  setMessageId(messageId = ''): this {
    this.fields[2] = messageId;
    return this;
  }

  build(): string {
    return this.fields.join('_');
  }

  static getDirection = readField(0);
  static getMessageCreationTime = readField(1);
  static getMessageId = readField(2);
}
