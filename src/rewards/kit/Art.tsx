import { Picture } from '@/shell/media/Picture';

/** A square picture of the app's own, such as a frame or a badge. What it shows is said by a text beside it. */
export function Art({ source, size }: { source: number; size: number }) {
  return <Picture source={source} contentFit="contain" style={{ width: size, height: size }} />;
}
