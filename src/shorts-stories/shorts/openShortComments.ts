import type { VideoRecord } from '@/records/video';
import { acceptsComments } from '@/services/posts/post';
import { showAlert } from '@/shell/dialogs/showAlert';

/** Opens the comments of a short, or says that they are off. */
export function openShortComments(short: VideoRecord, open: (id: string) => void): void {
  if (acceptsComments(short)) open(short.id);
  else showAlert('Comentarios desactivados', 'El creador desactivó los comentarios en este short.');
}
