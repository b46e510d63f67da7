/** The tools that have controls in the tool sheet, in the order of their buttons. */
export const TOOL_PANELS = {
  music: { label: 'Música', icon: 'musical-notes-outline' },
  text: { label: 'Texto', icon: 'text-outline' },
  filters: { label: 'Filtros', icon: 'color-filter-outline' },
  cover: { label: 'Portada', icon: 'image-outline' },
  speed: { label: 'Velocidad', icon: 'speedometer-outline' },
} as const;

export type ToolPanel = keyof typeof TOOL_PANELS;
