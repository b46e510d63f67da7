import { dropDraft } from '@/services/drafts';
import type { ProfileProgress } from './profile/profileProgress';

/** Under which names the steps after a sign-up keep what is entered, for whoever goes back and returns. */
export const FIRST_PROFILE = 'first profile';
export const TOPICS = 'topics';

/** Nobody returns to a step that is over, on whatever page or device it ended. */
export function dropFinishedSteps({ complete, interests }: ProfileProgress): void {
  if (complete) dropDraft(FIRST_PROFILE);
  if (interests) dropDraft(TOPICS);
}
