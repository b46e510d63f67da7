import { type FailureTexts, failureText } from '@/i18n/failureText';
import { logFailure } from '@/platform/errorCode';
import { auth } from '@/shell/backend/firebase';
import { showAlert } from '@/shell/dialogs/showAlert';
import { showSafetyFailure } from '@/widgets/safety-menu/safetyAlerts';

/** Whether somebody is signed in. If not, it asks them to. */
export function mayComment(): boolean {
  if (!auth.currentUser) showAlert('Inicia sesión', 'Inicia sesión para comentar.');
  return auth.currentUser !== null;
}

const MESSAGES: FailureTexts = {
  'attachment-too-large': 'Elige una imagen o GIF de hasta 2 MB.',
  'comments-disabled': 'Comentarios desactivados',
  // An edit of a comment that has been deleted meanwhile.
  'not-found': 'El comentario no existe',
};

export function showCommentFailure(error: unknown): void {
  logFailure('VIDEO COMMENT', error);
  const message = failureText(error, '', MESSAGES);
  if (message) showAlert('No se pudo completar', message);
  else showSafetyFailure(error);
}

export function showOwnCommentOptions(edit: () => void, remove: () => void): void {
  const confirmRemoval = () =>
    showAlert('Eliminar comentario', '¿Quieres eliminar este comentario?', [
      { text: 'Cancelar', style: 'cancel' },
      { text: 'Eliminar', style: 'destructive', onPress: remove },
    ]);
  showAlert('Comentario', '', [
    { text: 'Editar', onPress: edit },
    { text: 'Eliminar', style: 'destructive', onPress: confirmRemoval },
    { text: 'Cancelar', style: 'cancel' },
  ]);
}
