import { PrimaryButton } from '@/shell/controls/Button';
import { reviewItemOf } from '../reviewItem';
import type { PaneProps } from './paneProps';

/** Leads from content or a report to its moderation case, if there is one. */
export function OpenCaseButton({ item: { caseId, title }, busy, open }: Pick<PaneProps, 'item' | 'busy' | 'open'>) {
  if (!caseId) return null;
  const openCase = () => open(reviewItemOf({ id: caseId, kind: 'moderation', title }));
  return <PrimaryButton title="Revisión de moderación" iconEnd="arrow-forward" disabled={busy} onPress={openCase} />;
}
