/** The reasons for a report, in display order. */
export const REPORT_REASONS = [
  { id: 'harassment', label: 'Acoso o intimidación' },
  { id: 'sexual', label: 'Contenido sexual inapropiado' },
  { id: 'violence', label: 'Violencia' },
  { id: 'hate', label: 'Discurso de odio' },
  { id: 'spam', label: 'Spam' },
  { id: 'other', label: 'Otro motivo' },
] as const;

export type ReportReason = (typeof REPORT_REASONS)[number]['id'];
