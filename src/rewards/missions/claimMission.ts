import { increment } from 'firebase/firestore';
import { textsOf } from '@/records/fields';
import { missionReset } from '@/services/missions/missionPeriods';
import { changeMyRecord } from '@/services/people/changeMyRecord';
import { type Mission, missionEntry } from './missions';

/**
 * Pays a completed mission, at most once in its period: the stored record decides, not the one on screen.
 * Fails with "MISSION_NOT_COMPLETED", which also happens when the period has ended meanwhile. Then the new one is stored:
 * a page that was left open over midnight learns of it only through the record.
 */
export async function claimMission(mission: Mission): Promise<void> {
  console.info('Intentando reclamar:', mission.id);
  const outcome = await changeMyRecord((me, write) => {
    const reset = missionReset(me);
    const current = { ...me, ...reset };
    const { claimed, completed } = missionEntry(mission, current);
    if (claimed) return 'claimed before';
    if (!completed) {
      write(reset);
      return 'not completed';
    }
    write({
      ...reset,
      coins: increment(mission.reward),
      xp: increment(mission.reward),
      claimedMissions: [...textsOf(current.claimedMissions), mission.id],
    });
    return 'paid';
  });
  if (outcome === 'not completed') throw new Error('MISSION_NOT_COMPLETED');
  console.info('alreadyClaimed:', outcome === 'claimed before');
  if (outcome === 'paid') console.info('Recompensa entregada');
}
