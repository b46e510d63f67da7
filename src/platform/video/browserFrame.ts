const TIMEOUT_MS = 10_000;

/**
 * Loads a video unseen in a browser, and lets `read` look at it while it stands at a time, in milliseconds. Fails when
 * the video can't be played or doesn't get there in time.
 */
export async function withFrame<T>(
  video: string,
  time: number,
  read: (element: HTMLVideoElement) => T | Promise<T>,
): Promise<T> {
  const element = document.createElement('video');
  try {
    await drawn(element, video, time / 1000);
    return await read(element);
  } finally {
    element.removeAttribute('src');
    element.load();
  }
}

/** Settles when the element holds the picture of this time. */
function drawn(element: HTMLVideoElement, video: string, seconds: number): Promise<void> {
  let timer: ReturnType<typeof setTimeout>;
  return new Promise<void>((resolve, reject) => {
    // Some videos fire neither an error nor anything else.
    timer = setTimeout(() => reject(new Error('deadline-exceeded')), TIMEOUT_MS);
    element.onseeked = () => resolve();
    element.onloadeddata = () => {
      // A seek to the current time would fire no event.
      if (seconds === 0) resolve();
      else element.currentTime = seconds;
    };
    element.onerror = () => reject(new Error(element.error?.message || 'unplayable'));
    element.crossOrigin = 'anonymous';
    element.muted = true;
    element.playsInline = true;
    element.preload = 'auto';
    element.src = video;
  }).finally(() => clearTimeout(timer));
}
