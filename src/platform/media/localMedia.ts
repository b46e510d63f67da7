import { File, FileMode, Paths } from 'expo-file-system';
import { Asset } from 'expo-media-library';
import { runTransfer } from '../device/transfer';
import { newUuid } from '../device/uuid';

/** A picture, clip or sound that lies on this device. */
export interface LocalMedia {
  readonly size: number;
  /** "image/jpeg", or empty when the device can't tell. */
  readonly type: string;
  bytes(): Promise<Uint8Array>;
  /** Sends it by PUT and gives the HTTP status of the answer. */
  send(to: string, options: SendOptions): Promise<number>;
}

export interface SendOptions {
  contentType: string;
  /** Called with the uploaded fraction, from 0 to 1. */
  onProgress?: (part: number) => void;
  signal?: AbortSignal;
}

export function isLocalMedia(address: string): boolean {
  return /^(file|content|ph):/.test(address);
}

/** Whether an address has ended with the page that made it, as a browser's local addresses do at a reload. */
export function isLostMedia(_address: string): boolean {
  return false;
}

/** Media on the web are fetched first. */
export async function openLocalMedia(address: string): Promise<LocalMedia> {
  const file = await localFile(address);
  return {
    size: file.size,
    // Null for a file without a known ending, whatever its declaration says.
    type: file.type ?? '',
    bytes: () => file.bytes(),
    async send(to, { contentType, onProgress, signal }) {
      // The file is streamed: a video of 256 MB would not fit into the memory of many phones.
      const { status } = await file.upload(to, {
        httpMethod: 'PUT',
        headers: { 'Content-Type': contentType },
        onProgress: ({ bytesSent, totalBytes }) => onProgress?.(bytesSent / totalBytes),
        signal,
      });
      return status;
    },
  };
}

/** Some bytes of a local file: fewer than `length` at its end. */
export async function readPart(address: string, start: number, length: number): Promise<Uint8Array> {
  const handle = (await localFile(address)).open(FileMode.ReadOnly);
  try {
    handle.offset = start;
    return await handle.readBytes(length);
  } finally {
    handle.close();
  }
}

async function localFile(address: string): Promise<File> {
  if (/^https?:/.test(address)) {
    const download = () => File.downloadFileAsync(address, new File(Paths.cache, `korvex_${newUuid()}`));
    return runTransfer(download, () => true);
  }
  return new File(address.startsWith('ph:') ? await new Asset(address).getUri() : address);
}
