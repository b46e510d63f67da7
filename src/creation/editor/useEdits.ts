import { useState } from 'react';
import { logFailure } from '@/platform/errorCode';
import { videoStill } from '@/platform/video/videoStill';
import { DEFAULT_EDITS, type VideoEdits } from '@/records/videoEdits';
import { withDeadline } from '@/services/data/deadline';
import { useWorking } from '@/shell/controls/useWorking';
import { showAlert } from '@/shell/dialogs/showAlert';
import { pickSound } from '../pickSound';
import type { Draft } from './draft';

const COVER_QUALITY = 0.85;
const COVER_TIMEOUT_MS = 20_000;

/** Holds what the tools choose: the edits, the music and the cover. */
export function useEdits(video: string) {
  const [edits, setEdits] = useState(DEFAULT_EDITS);
  const [music, setMusic] = useState('');
  const [cover, setCover] = useState<Draft['cover']>(null);

  const { working: busy, run } = useWorking((task: () => Promise<void>, failure: string) =>
    task().catch((error: unknown) => {
      logFailure('VIDEO EDITOR TOOL', error);
      showAlert(failure);
    }),
  );

  return {
    edits,
    music,
    cover,
    /** Music is being picked, or a cover captured. */
    busy,
    change: (change: Partial<VideoEdits>) => setEdits((current) => ({ ...current, ...change })),
    removeMusic: () => setMusic(''),
    pickMusic: () =>
      run(async () => {
        const picked = await pickSound();
        if (picked) setMusic(picked.uri);
      }, 'No se pudo abrir la galería'),
    captureCover: (time: number) =>
      run(async () => {
        const still = videoStill(video, time, COVER_QUALITY);
        setCover({ address: await withDeadline(still, COVER_TIMEOUT_MS, 'deadline-exceeded'), time });
      }, 'No se pudo crear la portada'),
  };
}
