import { showToast } from '@/shell/feedback/toast';
import { openReport } from '@/widgets/safety-menu/openReport';

export function reportVideo(id: string, collection: string): Promise<void> {
  return openReport({ target: { kind: 'video', id, collection } }, () => showToast('Reporte enviado'));
}
