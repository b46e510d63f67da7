/**
 * A document of the database with its id. Many versions of the app wrote these fields under several names, so each
 * place reads them by a rule of its own and trusts no kind.
 */
export type StoredRecord = { readonly id: string } & Readonly<Record<string, unknown>>;
