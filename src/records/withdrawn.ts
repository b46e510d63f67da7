import { type Fields, fieldsOf } from './fields.ts';

/** Whether its author or the moderation has deleted or hidden a record. Lists add conditions of their own to this. */
export function isWithdrawn({ deleted, hidden, videoHidden, moderation }: Fields): boolean {
  return deleted === true || hidden === true || videoHidden === true || fieldsOf(moderation).status === 'hidden';
}
