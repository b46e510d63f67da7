/** Calls for the same key that overlap get the answer of the first one. */
export function joinCalls<T>(run: (key: string) => Promise<T>): (key: string) => Promise<T> {
  const running = new Map<string, Promise<T>>();
  return (key) => {
    const call = running.get(key) ?? run(key).finally(() => running.delete(key));
    running.set(key, call);
    return call;
  };
}
