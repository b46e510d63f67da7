import { chosenFiles, isOfThisPage } from './browserFiles';
import type * as Native from './localMedia';

export const isLocalMedia: typeof Native.isLocalMedia = (address) => address.startsWith('blob:');

export const isLostMedia: typeof Native.isLostMedia = (address) => isLocalMedia(address) && !isOfThisPage(address);

export const openLocalMedia: typeof Native.openLocalMedia = async (address) => {
  const response = await fetch(address);
  if (!response.ok) throw new Error('media-unavailable');
  const blob = await response.blob();
  return {
    size: blob.size,
    type: blob.type,
    bytes: async () => new Uint8Array(await blob.arrayBuffer()),
    send: (to, options) => put(blob, to, options),
  };
};

export const readPart: typeof Native.readPart = async (address, start, length) => {
  // `fetch` reads the whole file each time.
  const chosen = chosenFiles().find((file) => file.address === address)?.file;
  const blob = chosen ?? (await (await fetch(address)).blob());
  return new Uint8Array(await blob.slice(start, start + length).arrayBuffer());
};

// `fetch` reports no upload progress.
function put(blob: Blob, to: string, { contentType, onProgress, signal }: Native.SendOptions): Promise<number> {
  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest();
    request.open('PUT', to);
    request.setRequestHeader('Content-Type', contentType);
    request.upload.onprogress = ({ loaded, total }) => onProgress?.(loaded / total);
    request.onload = () => resolve(request.status);
    request.onerror = () => reject(new TypeError('Network request failed'));
    request.onabort = () => reject(new DOMException('Aborted', 'AbortError'));
    signal?.addEventListener('abort', () => request.abort());
    request.send(blob);
  });
}
