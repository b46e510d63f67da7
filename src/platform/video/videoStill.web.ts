import { addressOf } from '../media/browserFiles';
import { withFrame } from './browserFrame';
import type * as Native from './videoStill';

export const withStills: typeof Native.withStills = (video, take) => take((...at) => videoStill(video, ...at));

export const videoStill: typeof Native.videoStill = (video, time, quality = 0.8) =>
  withFrame(video, time, async (element) => {
    const canvas = new OffscreenCanvas(element.videoWidth, element.videoHeight);
    canvas.getContext('2d')?.drawImage(element, 0, 0);
    return addressOf(await canvas.convertToBlob({ type: 'image/jpeg', quality }));
  });

export const videoAspect: typeof Native.videoAspect = (video) =>
  withFrame(video, 0, ({ videoWidth, videoHeight }) => videoWidth / videoHeight);
