import { File, Paths } from 'expo-file-system';
import { randomStamp } from './randomStamp';

const EXTENSIONS = ['mp4', 'mov', 'm4v', 'hevc'];

/** Takes a video into the app's cache, where it stays readable, and gives its address there. */
export async function prepareLocalVideo(uri: string, fileName?: string): Promise<string> {
  if (!uri) throw new Error('No se recibió la URI del video.');
  if (!uri.startsWith('file://')) throw new Error('El video no tiene una ruta local accesible.');
  const original = new File(uri);
  if (!original.exists) throw new Error('El archivo local no existe.');
  if (original.size <= 0) throw new Error('El archivo está vacío.');

  const copy = new File(Paths.cache, `korvex_${randomStamp('_')}.${getExtension(uri, fileName)}`);
  // The system's picker has made a copy already.
  await (uri.startsWith(Paths.cache.uri) ? original.move(copy) : original.copy(copy));
  if (!copy.exists || copy.size <= 0) throw new Error('No se pudo preparar la copia local.');
  return copy.uri;
}

function getExtension(uri: string, fileName?: string): string {
  const name = fileName || uri.replace(/\?.*/s, '');
  const extension = /\.([a-z0-9]+)$/i.exec(name)?.[1]?.toLowerCase() ?? '';
  return EXTENSIONS.includes(extension) ? extension : 'mov';
}
