/** The version of the terms that users must have accepted. It is also shown as the date of the documents. */
export const LEGAL_VERSION = '2026-10-13';
