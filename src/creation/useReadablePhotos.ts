import { useEffect, useRef, useState } from 'react';
import { isReadablePhoto } from '@/platform/media/isReadablePhoto';

/** Whether this device can read each chosen photo, by its address; missing until that is known. */
export function useReadablePhotos(photos: readonly string[]): Readonly<Record<string, boolean>> {
  const [readable, setReadable] = useState<Readonly<Record<string, boolean>>>({});
  const checked = useRef(new Set<string>());

  useEffect(() => {
    const check = async () => {
      // One after the other: a decoded photo takes some 50 MB of memory.
      for (const photo of photos) {
        if (checked.current.has(photo)) continue;
        checked.current.add(photo);
        const isReadable = await isReadablePhoto(photo);
        setReadable((known) => ({ ...known, [photo]: isReadable }));
      }
    };
    void check();
  }, [photos]);

  return readable;
}

/** Throws when this device can't read one of the photos. `known` is what the hook has found out so far. */
export async function requireReadable(
  photos: readonly string[],
  known: Readonly<Record<string, boolean>>,
): Promise<void> {
  for (const photo of photos) {
    if (!(known[photo] ?? (await isReadablePhoto(photo)))) throw new Error('invalid-media');
  }
}
