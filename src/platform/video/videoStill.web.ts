import type * as Native from './videoStill';

export const videoStill: typeof Native.videoStill = async (video, time) => {
  const element = document.createElement('video');
  try {
    await drawn(element, video, time / 1000);
    const canvas = new OffscreenCanvas(element.videoWidth, element.videoHeight);
    canvas.getContext('2d')?.drawImage(element, 0, 0);
    return URL.createObjectURL(await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.8 }));
  } finally {
    element.removeAttribute('src');
    element.load();
  }
};

/** Settles when the element holds the picture of this time. */
function drawn(element: HTMLVideoElement, video: string, seconds: number): Promise<void> {
  return new Promise((resolve, reject) => {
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
  });
}
