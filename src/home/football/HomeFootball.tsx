import { lazy, Suspense } from 'react';
import { untilIdle } from '@/platform/device/idle';
import { showToast } from '@/shell/feedback/toast';
import { RowBoundary } from '@/shell/lists/RowBoundary';
import { setLessFootball, useContentPreferences } from '../contentPreferences';

const FootballScores = lazy(async () => {
  await untilIdle();
  return { default: (await import('./FootballScores')).FootballScores };
});

const SPORTS = 'Deportes';

interface HomeFootballProps {
  tab: string;
  onBrowse: (tab: string) => void;
  onLiveChange: (hasLive: boolean) => void;
}

/** All matches on "Deportes", and live ones on "Para ti" unless the user wants less football. Its code loads when needed. */
export function HomeFootball({ tab, onBrowse, onLiveChange }: HomeFootballProps) {
  const { ready, lessFootball } = useContentPreferences();
  const showsLive = tab === 'Para ti' && ready && !lessFootball;
  if (!showsLive && tab !== SPORTS) return null;
  return (
    <RowBoundary item={tab}>
      <Suspense>
        <FootballScores live={showsLive ? { onLiveChange, onBrowse: () => onBrowse(SPORTS), onDismiss } : undefined} />
      </Suspense>
    </RowBoundary>
  );
}

function onDismiss(): Promise<void> {
  return setLessFootball(true).then(
    () => showToast('Mostraremos menos contenido como este', 'info'),
    () => showToast('No se pudo guardar tu preferencia. Inténtalo de nuevo.', 'error'),
  );
}
