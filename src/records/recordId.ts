/** Whether an id is safe in a document path. Ids from links, pushes and stored records must pass this first. */
export function isRecordId(value: unknown): value is string {
  return typeof value === 'string' && /^[\w-]{1,180}$/.test(value);
}
