import { getThumbnailAsync } from 'expo-video-thumbnails';

/** The address of a local picture that shows a video at a time, in milliseconds. */
export async function videoStill(video: string, time: number): Promise<string> {
  return (await getThumbnailAsync(video, { time, quality: 0.8 })).uri;
}
