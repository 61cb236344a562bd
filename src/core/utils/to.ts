export type Outcome<Result> = [result: Result, error: undefined] | [result: undefined, error: Error];

/** Turns an asynchronous operation into a pair of result and error, so that callers branch instead of catching. */
export async function to<Result>(operation: PromiseLike<Result>, extra?: object): Promise<Outcome<Result>> {
  try {
    return [await operation, undefined];
  } catch (reason) {
    // A failure without a reason must not read as a success.
    const error =
      reason instanceof Error || reason ? (reason as Error) : new Error('Failed without a reason');
    return [undefined, extra ? Object.assign(error, extra) : error];
  }
}
