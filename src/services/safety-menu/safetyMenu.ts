import { openSheet } from '@/shell/sheets/openSheet';
import type { SafetyTarget } from '../safety/safetyTarget';

/** An entry that somebody may want to report, to hide or to be spared from. */
export interface SafetySubject {
  target: SafetyTarget;
  /** Whose it is: lets others block them. */
  ownerId?: string;
  /** The channel of an outside video. */
  channelId?: string;
}

export function openSafetyMenu(subject: SafetySubject): Promise<void> {
  return openSheet(async () => (await import('./SafetyOptionsSheet')).SafetyOptionsSheet, { subject });
}

/** Opens the report at once, for menus that have an option of their own for it. `onSent` replaces the usual thanks. */
export function openReport(subject: SafetySubject, onSent?: () => void): Promise<void> {
  return openSheet(async () => (await import('./SafetyReportSheet')).SafetyReportSheet, { subject, onSent });
}
