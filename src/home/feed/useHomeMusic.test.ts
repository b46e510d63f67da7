// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import '@/testing/localBackend';
import { useLoad } from '@/services/data/useLoad';
import { apiClient, environment } from '@/services/external/contentApi';
import { getAppleMusicCharts } from '@/services/external/musicCatalogue';
import { enter } from '@/testing/localBackend';
import { renderHook } from '@/testing/renderHook';
import { useHomeMusic } from './useHomeMusic';

test('a catalogue that is switched off is no failure', async () => {
  await enter('ana');
  const music = renderHook(useHomeMusic);
  await music.current.refreshMusic();
  // The same request, made in spite of the switch, has failed by then.
  const later = renderHook(() => useLoad(['later'], () => getAppleMusicCharts()).load);
  await expect.poll(() => later.current.state).toBe('error');
  expect(music.current).toMatchObject({ songs: [], musicError: null });
});

test('the home feed keeps its songs when the next ones do not come', async () => {
  await enter('ana');
  environment.appleMusicEnabled = true;
  const chart = { data: [{ id: '1', attributes: { name: 'Luna' } }] };
  vi.spyOn(apiClient, 'request')
    .mockResolvedValueOnce({ results: { songs: [chart] } })
    .mockRejectedValueOnce(new Error('Down'));
  const music = renderHook(useHomeMusic);
  await expect.poll(() => music.current.songs).toMatchObject([{ id: '1' }]);
  await music.current.refreshMusic();
  await expect.poll(() => music.current.musicError).toBe('La música no está disponible ahora. Intenta actualizar.');
  expect(music.current.songs).toMatchObject([{ id: '1' }]);
});
