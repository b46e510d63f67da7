import { expect, test, vi } from 'vitest';
import { prepareLocalVideo } from './prepareLocalVideo.ts';

vi.mock('expo-file-system', () => ({
  Paths: { cache: { uri: 'file:///cache/', toString: () => 'file:///cache' } },
  File: class {
    uri: string;
    exists: boolean;
    size: number;
    constructor(...parts: unknown[]) {
      this.uri = parts.join('/');
      this.exists = !/missing|korvex_/.test(this.uri);
      this.size = this.uri.includes('empty') ? 0 : 1;
    }
    async copy(target: { exists: boolean }) {
      target.exists = !/locked|cache/.test(this.uri);
    }
    async move(target: { exists: boolean }) {
      target.exists = true;
    }
  },
}));

test.each([
  ['file:///a.mov', 'CLIP.MP4', 'mp4'],
  ['file:///a.mp4', 'clip.avi', 'mov'],
  ['file:///a.m4v?version=2.1', undefined, 'm4v'],
  ['file:///a', undefined, 'mov'],
  // The picker's own copy, which is moved.
  ['file:///cache/ImagePicker/a.mp4', 'a.mov', 'mov'],
])('%s named %s is kept as .%s', async (uri, name, extension) => {
  expect(await prepareLocalVideo(uri, name)).toMatch(
    new RegExp(`^file:///cache/korvex_\\d+_[0-9a-z]{7}\\.${extension}$`),
  );
});

test.each([
  ['ph://a', 'El video no tiene una ruta local accesible.'],
  ['file:///missing', 'El archivo local no existe.'],
  ['file:///empty', 'El archivo está vacío.'],
  ['file:///locked', 'No se pudo preparar la copia local.'],
])('%s fails: %s', async (uri, message) => {
  await expect(prepareLocalVideo(uri)).rejects.toThrow(message);
});
