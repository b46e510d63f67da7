import { File } from 'expo-file-system';
import { phoneFetch } from './network.ts';

const TYPES: Record<string, string> = { '.jpg': 'image/jpeg', '.mp4': 'video/mp4' };

// jest-expo keeps the phone's files in memory. These also travel, and have the types that a phone tells by their endings.
File.prototype.upload = async function upload(url, options) {
  const { httpMethod: method, headers } = options ?? {};
  const { status } = await phoneFetch(url, { method, headers, body: this.bytesSync() as BodyInit });
  return { status, body: '', headers: {} };
};
File.downloadFileAsync = async (url, to) => {
  const file = new File(to);
  file.create();
  file.writeSync(await (await phoneFetch(url)).arrayBuffer());
  return file;
};
Object.defineProperty(File.prototype, 'type', {
  get(this: File) {
    return TYPES[this.extension] ?? null;
  },
});

/** Puts a file on the phone. */
export function putFile(address: string, bytes: Uint8Array): File {
  const file = new File(address);
  file.create({ intermediates: true, overwrite: true });
  file.writeSync(bytes);
  return file;
}
