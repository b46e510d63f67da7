import { uiText } from '@/i18n/uiText';
import { COLLECTIONS } from '@/records/collections';

/** What a moderation case is about. The server names profile pictures; any other title is somebody's own words. */
export function caseTitle(caseId: string, title: string): string {
  const isPicture = caseId.startsWith(`${COLLECTIONS.profileMediaRequests}_`);
  return (isPicture ? uiText(title) : title) || uiText('Contenido');
}
