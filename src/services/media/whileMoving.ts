/** Runs a transfer, and ends it when it has told nothing of a movement for this long. */
export function whileMoving<T>(
  standstillMs: number,
  transfer: (moved: () => void, signal: AbortSignal) => Promise<T>,
): Promise<T> {
  return new Promise((resolve, reject) => {
    const control = new AbortController();
    const stop = () => {
      reject(new Error('media-upload-failed'));
      control.abort();
    };
    let timer = setTimeout(stop, standstillMs);
    const moved = () => {
      clearTimeout(timer);
      timer = setTimeout(stop, standstillMs);
    };
    transfer(moved, control.signal)
      .then(resolve, reject)
      .finally(() => clearTimeout(timer));
  });
}
