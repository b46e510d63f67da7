export const REVIEW_SECTIONS = [
  { key: 'channels', label: 'Canales de YouTube' },
  { key: 'history', label: 'Historial de decisiones' },
  { key: 'moderation', label: 'Moderación' },
  { key: 'appeals', label: 'Apelaciones' },
  { key: 'reports', label: 'Reportes' },
  { key: 'content', label: 'Contenido' },
  { key: 'accounts', label: 'Cuentas' },
  { key: 'support', label: 'Soporte' },
  { key: 'team', label: 'Equipo' },
  { key: 'monetization', label: 'Monetización' },
] as const;

export type Section = (typeof REVIEW_SECTIONS)[number]['key'];

/** The section that an address names, else "moderation". */
export function sectionNamed(name: string | undefined): Section {
  return REVIEW_SECTIONS.find(({ key }) => key === name)?.key ?? 'moderation';
}

export function sectionsFor(role: string) {
  return REVIEW_SECTIONS.filter(({ key }) => key !== 'team' || role === 'owner');
}

export function sectionLabel(section: Section): string {
  return REVIEW_SECTIONS.find(({ key }) => key === section)?.label ?? 'Contenido';
}

/** The other two sections have a body of their own, which loads itself. */
export function hasList(section: Section): boolean {
  return section !== 'channels' && section !== 'monetization';
}
