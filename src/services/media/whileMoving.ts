/** A timer this late was suspended: in the background phones pause the app, but not its transfers. */
const SLEPT_MS = 2000;

/** Runs a transfer, and aborts it when it hasn't called `moved` for `standstillMs`. */
export function whileMoving<T>(
  standstillMs: number,
  transfer: (moved: () => void, signal: AbortSignal) => Promise<T>,
): Promise<T> {
  return new Promise((resolve, reject) => {
    const control = new AbortController();
    let timer: ReturnType<typeof setTimeout>;
    const moved = () => {
      clearTimeout(timer);
      const due = Date.now() + standstillMs;
      timer = setTimeout(() => (Date.now() - due > SLEPT_MS ? moved() : stop()), standstillMs);
    };
    const stop = () => {
      reject(new Error('media-upload-failed'));
      control.abort();
    };
    moved();
    transfer(moved, control.signal)
      .then(resolve, reject)
      .finally(() => clearTimeout(timer));
  });
}
