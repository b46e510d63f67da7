/** Ids come from links, pushes and other people's records: only these may stand in a document path. */
export function isRecordId(value: unknown): value is string {
  return typeof value === 'string' && /^[\w-]{1,180}$/.test(value);
}
