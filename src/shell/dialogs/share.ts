import { asWritten } from '@/i18n/uiText';
import { copyText } from '@/platform/device/clipboard';
import { openShareSheet } from '@/platform/links/shareSheet';
import { type Shareable, shareText } from '@/platform/links/shareText';
import { showAlert } from './showAlert';

/** Opens the system's share sheet. Where there is none, the link is copied and the user is told. */
export async function share(content: Shareable): Promise<'shared' | 'dismissed'> {
  const outcome = await openShareSheet(content);
  if (outcome !== 'unavailable') return outcome;
  const link = content.url || shareText(content);
  await copyText(link);
  showAlert('Enlace copiado', asWritten(link));
  return 'shared';
}
