import { runTransfer } from '@/platform/device/transfer';
import { openLocalMedia } from '@/platform/media/localMedia';
import { isSecureMediaAddress } from '@/platform/media/mediaAddress';
import type { Fields } from '@/records/fields';
import { type EditRecipe, RENDER_TIMEOUT_MS, type RenderedVideo } from '@/records/videoEdits';
import { withDeadline } from '@/services/data/deadline';
import { isUnreached, serverFunction } from '@/services/data/serverFunction';
import { uploadQuarantinedMedia } from '@/services/media/uploads';
import { auth } from '@/shell/backend/firebase';

const SIGNED_OUT = 'Inicia sesión para exportar.';
const USER_CHANGED = 'La sesión cambió.';
const OPEN_TIMEOUT_MS = 5 * 60_000;
const REMEMBERED_UPLOADS = 8;

const renderVideoEdit = serverFunction('renderVideoEdit', {
  timeoutMs: RENDER_TIMEOUT_MS,
  signedOut: SIGNED_OUT,
  userChanged: USER_CHANGED,
});

/** The private address of each uploaded file, by user and local address: a second export sends nothing again. */
const uploads = new Map<string, Promise<string>>();

/** Uploads a video and its music (empty for none) and has the server render the recipe. `onStage` gets phrases. */
export async function exportVideoEdits(
  video: string,
  music: string,
  recipe: EditRecipe,
  onStage: (phrase: string) => void,
): Promise<RenderedVideo> {
  const uid = auth.currentUser?.uid;
  if (!uid) throw new Error(SIGNED_OUT);
  const send = async (address: string, stage: string) => {
    onStage(stage);
    const uploaded = await uploadOnce(uid, address);
    if (auth.currentUser?.uid !== uid) throw new Error(USER_CHANGED);
    return uploaded;
  };

  const source = await send(video, 'Preparando archivo original...');
  const sound = music ? { music: await send(music, 'Preparando música...') } : {};
  onStage('Aplicando tus cambios...');
  return runTransfer(() => renderVideoEdit({ source, ...sound, recipe }, readRendered), isUnreached);
}

function uploadOnce(uid: string, address: string): Promise<string> {
  const key = `${uid}:${address}`;
  const known = uploads.get(key);
  if (known) return known;
  const started = upload(address);
  uploads.set(key, started);
  started.catch(() => uploads.delete(key));
  for (const earliest of [...uploads.keys()].slice(0, -REMEMBERED_UPLOADS)) uploads.delete(earliest);
  return started;
}

async function upload(address: string): Promise<string> {
  const media = await withDeadline(openLocalMedia(address), OPEN_TIMEOUT_MS, 'deadline-exceeded').catch((cause) => {
    throw new Error('No se pudo leer el archivo.', { cause });
  });
  const toldType = media.type.startsWith('video/') ? media.type : 'video/mp4';
  const contentType = /\.mov($|[?#])/i.test(address) ? 'video/quicktime' : toldType;
  return (await uploadQuarantinedMedia(media, 'editor-source', { contentType })).uri;
}

function readRendered({ video, thumbnail, duration }: Fields): RenderedVideo {
  const hasLength = typeof duration === 'number' && Number.isFinite(duration) && duration > 0;
  if (hasLength && isSecureMediaAddress(video) && isSecureMediaAddress(thumbnail))
    return { video, thumbnail, duration };
  throw new Error('El servidor no devolvió un video válido.');
}
