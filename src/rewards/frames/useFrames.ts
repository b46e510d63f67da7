/*
 * Loads what the frames page shows, holds the user's pick and saves it on request. The pick lives
 * apart from the loaded record, so browsing changes nothing that is stored. Equipping checks the
 * level, waits for `wearFrame` and only then updates the loaded value.
 */
import { useState } from 'react';
import { uiText } from '@/i18n/uiText';
import { errorCode, logFailure } from '@/platform/errorCode';
import { COLLECTIONS } from '@/records/collections';
import { NAMES, nameOf } from '@/records/readers';
import { readRecord } from '@/services/data/readRecord';
import { useLoad } from '@/services/data/useLoad';
import { useUid } from '@/services/session';
import { showAlert } from '@/shell/dialogs/showAlert';
import { loadedValue } from '@/state/load';
import { FRAME_LEVELS, type FrameId, isFrameId } from '../profileFrames';
import { rewardState } from '../rewardState';
import { wearFrame } from '../wearFrame';

const DEFAULT_FRAME: FrameId = 'bear';

/**
 * Makes the record fit to show: a missing name becomes a general word, and a stored frame that
 * `isFrameId` doesn't know becomes the default, so lookups by frame find an entry.
 */
async function readWearer(uid: string | null) {
  const user = await readRecord(COLLECTIONS.users, uid);
  const { level, xp, equippedFrame } = rewardState(user);
  const name = nameOf(user, NAMES.frames) || uiText('usario');
  return { name, level, xp, equippedFrame: isFrameId(equippedFrame) ? equippedFrame : DEFAULT_FRAME };
}

/** The user's level and frame, read once, and the frame that they have picked to equip. */
export function useFrames() {
  const uid = useUid();
  const { load, change } = useLoad(['frames'], () => readWearer(uid), { log: 'LOAD FRAMES' });
  // Undefined until the first pick, which lets the selection follow the loaded frame until then.
  const [picked, selectFrame] = useState<FrameId>();
  const wearer = loadedValue(load);
  const selectedFrame = picked ?? wearer?.equippedFrame ?? DEFAULT_FRAME;

  async function handleEquipFrame(): Promise<void> {
    const needed = FRAME_LEVELS[selectedFrame];
    // Needed although locked cards are disabled in the grid: the selection begins as the equipped
    // frame, which can itself be above a new user's level.
    if (!wearer || wearer.level < needed) {
      showAlert('Marco bloqueado', uiText('Necesitas nivel {{value0}} para usar este marco.', { value0: needed }));
      return;
    }
    try {
      await wearFrame(selectedFrame);
      // Must follow the awaited save. If that fails, the card goes on showing the old frame and
      // the pick remains, ready for another try.
      change((before) => ({ ...before, equippedFrame: selectedFrame }));
      showAlert('Marco equipado', 'Tu marco fue guardado correctamente.');
    } catch (error) {
      logFailure('EQUIP FRAME', error);
      const isSignedOut = errorCode(error) === 'unauthenticated';
      showAlert('Error', isSignedOut ? 'Debes iniciar sesión.' : 'No se pudo guardar el marco.');
    }
  }

  return { load, selectedFrame, selectFrame, handleEquipFrame };
}
