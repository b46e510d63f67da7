import { uiText } from '@/i18n/uiText';
import { reportContent } from '@/services/safety/reportContent';
import { blockVeskUser, hideYouTubeVideo } from '@/services/safety/safetyEdits';
import type { SafetySubject } from '@/services/safety/safetyTarget';
import { showAlert } from '@/shell/dialogs/showAlert';

/** What a report offers besides, if anything: to hide an outside video, or to block whose entry it is. */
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
    uiText(
      target.kind === 'youtube'
        ? 'Administración revisará tu reporte en Korvex. No se envió a YouTube.'
        : 'Administración revisará tu reporte de forma confidencial.',
    ),
  );
}
