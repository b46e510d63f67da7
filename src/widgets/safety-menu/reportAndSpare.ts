import { reportContent } from '@/services/safety/reportContent';
import { blockVeskUser, hideYouTubeVideo } from '@/services/safety/safetyEdits';
import type { SafetySubject } from '@/services/safety/safetyTarget';
import { showAlert } from '@/shell/dialogs/showAlert';

/** The text of the report sheet's checkbox, if it has one: hide an outside video, or block the author. */
export function spareText({ target, ownerId }: SafetySubject, uid: string | null): string | null {
  if (target.kind === 'youtube') return 'También ocultar este video para mí';
  return ownerId && ownerId !== uid ? 'También bloquear a este usuario de Korvex' : null;
}

export async function reportAndSpare({ target, ownerId }: SafetySubject, reason: string, spare: boolean) {
  await reportContent(target, reason);
  if (spare && target.kind === 'youtube') await hideYouTubeVideo(target.id);
  else if (spare && ownerId) await blockVeskUser(ownerId, true, reason);
}

export function thankForReport({ target }: SafetySubject): void {
  showAlert(
    'Reporte enviado',
    target.kind === 'youtube'
      ? 'Administración revisará tu reporte en Korvex. No se envió a YouTube.'
      : 'Administración revisará tu reporte de forma confidencial.',
  );
}
