/** Races an operation against a timer. The operation itself goes on; its late result is dropped. */
export function withDeadline<T>(operation: Promise<T>, ms: number, failure: string): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error(failure)), ms);
    operation.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}
