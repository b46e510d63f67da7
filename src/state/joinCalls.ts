/** Wraps a request so that overlapping calls with the same key share one result. */
export function joinCalls<T>(run: (key: string) => Promise<T>): (key: string) => Promise<T> {
  const running = new Map<string, Promise<T>>();
  return (key) => {
    const call = running.get(key) ?? run(key).finally(() => running.delete(key));
    running.set(key, call);
    return call;
  };
}
