/**
 * A database document with its id. Any field may be missing or of the wrong type, and older versions of the app used
 * other field names: read it with the readers of `fields.ts`.
 */
export type StoredRecord = { readonly id: string } & Readonly<Record<string, unknown>>;
