/** The legal version that people must have accepted; its text is also the date of the documents. */
export const LEGAL_VERSION = '2026-10-13';
