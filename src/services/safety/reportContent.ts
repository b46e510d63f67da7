import { reportReasonId } from './reportReasonId';
import { safetyRequest } from './safetyRequest';
import type { SafetyTarget } from './safetyTarget';

/** Sends a report to the review centre. The reason may be an id, a label or a text. */
export function reportContent(target: SafetyTarget, reason: string, description = ''): Promise<unknown> {
  return safetyRequest({ action: 'report', ...target, reason: reportReasonId(reason), description });
}
