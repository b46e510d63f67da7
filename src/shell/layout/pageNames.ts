/** The names of pages that have no heading or whose heading doesn't name them, by their route. */
export const PAGE_NAMES: Readonly<Record<string, string>> = {
  index: 'Inicio',
  'account-help': 'Soporte',
  'media-picker': 'Galería',
  'search/index': 'Buscar',
  'search/results': 'Buscar',
  'shorts/[id]': 'Shorts',
  'video-editor': 'Editar video',
};
