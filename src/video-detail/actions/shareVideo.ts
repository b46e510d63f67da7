import { uiText } from '@/i18n/uiText';
import { logFailure } from '@/platform/errorCode';
import { updateMissionProgress } from '@/services/missions/missionProgress';
import { share } from '@/shell/dialogs/share';
import { videoLink } from '@/widgets/video-options/videoActions';

/** Offers a link to the video. A share that was completed counts towards the missions. */
export async function shareVideo(id: string): Promise<void> {
  try {
    const result = await share({ message: uiText('Mira este video en Korvex 👇'), url: videoLink(id) });
    if (result === 'shared') void updateMissionProgress('share');
  } catch (error) {
    logFailure('SHARE VIDEO', error);
  }
}
