import { getThumbnailAsync } from 'expo-video-thumbnails';

/** The address of a local picture that shows a video at a time, in milliseconds. */
export async function videoStill(video: string, time: number, quality = 0.8): Promise<string> {
  return (await getThumbnailAsync(video, { time: Math.round(time), quality })).uri;
}

/** Width over height of a video as it is shown. A phone's player tells the size before the video is turned upright. */
export async function videoAspect(video: string): Promise<number> {
  const { width, height } = await getThumbnailAsync(video, { quality: 0 });
  return width / height;
}
