import { useEffect, useRef, useState } from 'react';
import { scaledPhoto } from '@/platform/media/mediaPicker';

/** In pixels. At a width of 1 a wide photo would have no height left. */
const SMALL_WIDTH = 32;

/**
 * Whether this device can read each chosen photo, by its address; missing until that is known. Many browsers can't read
 * HEIC, for example.
 */
export function useReadablePhotos(photos: readonly string[]): Readonly<Record<string, boolean>> {
  const [readable, setReadable] = useState<Readonly<Record<string, boolean>>>({});
  const checked = useRef(new Set<string>());

  useEffect(() => {
    const check = async () => {
      // One after the other: a decoded photo takes some 50 MB of memory.
      for (const photo of photos) {
        if (checked.current.has(photo)) continue;
        checked.current.add(photo);
        const isReadable = await scaledPhoto(photo, SMALL_WIDTH).then(
          () => true,
          () => false,
        );
        setReadable((known) => ({ ...known, [photo]: isReadable }));
      }
    };
    void check();
  }, [photos]);

  return readable;
}
