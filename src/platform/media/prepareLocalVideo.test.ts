import { expect, test, vi } from 'vitest';
import { prepareLocalVideo } from './prepareLocalVideo.ts';

vi.mock('expo-file-system', () => ({
  Paths: { cache: 'file:///cache' },
  File: class {
    uri: string;
    exists: boolean;
    size: number;
    constructor(...parts: string[]) {
      this.uri = parts.join('/');
      this.exists = !/missing|cache/.test(this.uri);
      this.size = this.uri.includes('empty') ? 0 : 1;
    }
    async copy(target: { exists: boolean }) {
      target.exists = !this.uri.includes('locked');
    }
  },
}));

test.each([
  ['file:///a.mov', 'CLIP.MP4', 'mp4'],
  ['file:///a.mp4', 'clip.avi', 'mov'],
  ['file:///a.m4v?version=2.1', undefined, 'm4v'],
  ['file:///a', undefined, 'mov'],
])('%s named %s is copied as .%s', async (uri, name, extension) => {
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
