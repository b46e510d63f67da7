import { useCallback, useState } from 'react';
import { useLoad } from '@/services/data/useLoad';
import { environment } from '@/services/external/contentApi';
import { getAppleMusicCharts, type MusicItem } from '@/services/external/musicCatalogue';
import { loadedValue } from '@/state/load';

const NONE: readonly MusicItem[] = [];

/** The songs that the home feed mixes between its videos. Sends no request while the catalogue is switched off. */
export function useHomeMusic() {
  const enabled = environment.appleMusicEnabled;
  const { load, refresh } = useLoad(['home music'], () => getAppleMusicCharts(), { enabled });
  const [refreshFailed, setRefreshFailed] = useState(false);
  const refreshMusic = useCallback(
    () =>
      refresh().then(
        () => setRefreshFailed(false),
        () => setRefreshFailed(true),
      ),
    [refresh],
  );
  const failure = environment.apiBaseUrl
    ? 'La música no está disponible ahora. Intenta actualizar.'
    : 'La música estará disponible cuando se conecte Apple Music.';
  return {
    songs: loadedValue(load) ?? NONE,
    musicError: load.state === 'error' || refreshFailed ? failure : null,
    refreshMusic,
  };
}
