import { beforeEach, expect, test, vi } from 'vitest';
import { DEFAULT_EDITS } from '@/records/videoEdits';
import { exportVideoEdits } from './exportVideoEdits';

const { auth, upload, render } = vi.hoisted(() => ({
  auth: { currentUser: null as { uid: string } | null },
  upload: vi.fn(),
  render: vi.fn(),
}));
vi.mock('@/shell/backend/firebase', () => ({ auth }));
vi.mock('@/shell/backend/callFunction', () => ({ callFunction: render }));
vi.mock('@/services/media/uploads', () => ({ uploadQuarantinedMedia: upload }));
vi.mock('@/platform/media/localMedia', () => ({
  async openLocalMedia(address: string) {
    if (address === 'gone') throw new Error('media-unavailable');
    return { address, type: address.endsWith('webm') ? 'video/webm' : '' };
  },
}));

const RECIPE = { ...DEFAULT_EDITS, start: 0, end: 2000, isShort: false, muted: true, coverTime: 0 };
const ANSWER = { video: 'https://example.com/v.mp4', thumbnail: 'https://example.com/v.jpg', duration: 2000 };

const run = (video: string, music = '', onStage = (_phrase: string) => {}) =>
  exportVideoEdits(video, music, RECIPE, onStage);

beforeEach(({ task }) => {
  // Uploads are remembered by user.
  auth.currentUser = { uid: task.id };
  upload.mockReset().mockImplementation(async ({ address }) => ({ uri: `gs://${address}` }));
  render.mockReset().mockResolvedValue(ANSWER);
});

test('music is named only when there is some, and each stage is told', async () => {
  const stages: string[] = [];
  expect(await run('a', 'b', (stage) => stages.push(stage))).toEqual(ANSWER);
  await run('a');
  expect(stages).toEqual(['Preparando archivo original...', 'Preparando música...', 'Aplicando tus cambios...']);
  expect(render.mock.calls.map(([, request]) => request)).toStrictEqual([
    { source: 'gs://a', music: 'gs://b', recipe: RECIPE },
    { source: 'gs://a', recipe: RECIPE },
  ]);
});

test('a file is uploaded once, until it failed or eight others followed', async () => {
  const uploadsOfA = () => upload.mock.calls.filter(([{ address }]) => address === 'a').length;
  upload.mockRejectedValueOnce(new Error('media-upload-failed'));
  await expect(run('a')).rejects.toThrow('media-upload-failed');
  await run('a', 'a');
  for (const other of '1234567') await run(other, 'a');
  expect(uploadsOfA()).toBe(2);
  await run('8', 'a');
  expect(uploadsOfA()).toBe(3);
});

test.each([
  ['CLIP.MOV?x=1', 'video/quicktime'],
  ['clip.webm', 'video/webm'],
  ['clip', 'video/mp4'],
])('%s is sent as %s', async (address, contentType) => {
  await run(address);
  expect(upload).toHaveBeenCalledWith(expect.anything(), 'editor-source', { contentType });
});

test.each([{ duration: 0 }, { duration: '2000' }, { video: 'http://example.com/v.mp4' }, { thumbnail: null }])(
  'an answer with %j is refused',
  async (fault) => {
    render.mockResolvedValue({ ...ANSWER, ...fault });
    await expect(run('a')).rejects.toThrow('El servidor no devolvió un video válido.');
  },
);

test('it ends without a readable file, with another user and without one', async () => {
  await expect(run('gone')).rejects.toThrow('No se pudo leer el archivo.');
  const exporting = run('a');
  auth.currentUser = null;
  await expect(exporting).rejects.toThrow('La sesión cambió.');
  await expect(run('a')).rejects.toThrow('Inicia sesión para exportar.');
  expect(render).not.toHaveBeenCalled();
});
