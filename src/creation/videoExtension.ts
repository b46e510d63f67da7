const KNOWN = ['mp4', 'mov', 'm4v', 'webm', 'mpeg', 'mpg'];

/** The ending for the name of an uploaded video: by its type, else by its address. */
export function getVideoExtension(address: string, fileType = ''): string {
  const type = fileType.toLowerCase();
  if (type.includes('quicktime')) return 'mov';
  const named = ['webm', 'mpeg'].find((name) => type.includes(name));
  if (named) return named;
  const [path = ''] = address.split('?', 1);
  const ending = /\.([a-z0-9]+)$/i.exec(path)?.[1]?.toLowerCase() ?? '';
  return KNOWN.includes(ending) ? ending : 'mp4';
}
