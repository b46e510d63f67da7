import { openSheet } from '@/shell/sheets/openSheet';
import type { ManageActions } from './ManageContentSheet';

/** Opens the owner's options for a publication. The chosen action runs after the sheet has gone. */
export function openManageContent(actions: ManageActions): Promise<void> {
  return openSheet(async () => (await import('./ManageContentSheet')).ManageContentSheet, actions);
}
