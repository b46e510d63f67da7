import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { openAddress } from '@/platform/links/openAddress';
import { firstDisplayImage } from '@/records/displayImage';
import { countOf } from '@/records/fields';
import type { ExternalContentItem } from '@/services/external/contentApi';
import { Tap } from '@/shell/controls/Tap';
import { AppText } from '@/shell/text/AppText';
import { Store } from '@/state/Store';
import { ShortStage } from '../overlay/ShortStage';
import { StateCard } from '../overlay/StateCard';
import { Timeline } from '../overlay/Timeline';
import type { ShortPageProps } from '../shortItem';
import { SELECTED } from '../shortStyles';
import { type EngineHandle, PeerTubeEngine } from './PeerTubeEngine';
import { PeerTubeOverlay } from './PeerTubeOverlay';

/** The page of a short on a PeerTube server. Likes and comments happen there: nothing is stored here. */
export function PeerTubeShortPlayer({ item, active, muted, bottom }: ShortPageProps<ExternalContentItem>) {
  useUiLanguage();
  const engine = useRef<EngineHandle>(null);
  const [elapsed] = useState(() => new Store(0));
  const [paused, setPaused] = useState(false);
  const [state, setState] = useState<'connecting' | 'ready' | 'failed'>('connecting');
  const [seconds, setSeconds] = useState(countOf(item.duration));

  if (!active && paused) setPaused(false);
  if (!active && state === 'ready') setState('connecting');
  useEffect(() => {
    if (!active) elapsed.set(0);
  }, [active, elapsed]);

  const fail = () => setState('failed');
  const openSource = () => item.externalUrl && openAddress(item.externalUrl).catch(fail);

  return (
    <>
      <ShortStage cover={firstDisplayImage(item.thumbnail)} paused={paused} onTap={() => setPaused(!paused)}>
        {active && state !== 'failed' && (
          <PeerTubeEngine
            ref={engine}
            id={item.id}
            embedUrl={item.embedUrl ?? ''}
            playing={!paused}
            muted={muted}
            isShown={state === 'ready'}
            onReady={() => setState('ready')}
            onError={fail}
            onBlocked={() => setPaused(true)}
            onStatus={(position, duration) => {
              elapsed.set(position * 1000);
              if (duration > 0) setSeconds(duration);
            }}
          />
        )}
      </ShortStage>
      {active && state === 'connecting' && <StateCard icon="ellipsis-horizontal" title="Conectando con PeerTube" />}
      {active && state === 'failed' && (
        <StateCard
          icon="cloud-offline-outline"
          title="Este servidor de PeerTube no respondió"
          action={{ title: 'Reintentar', onPress: () => setState('connecting') }}
        >
          <Tap role="link" label={uiText('Abrir en PeerTube')} onPress={openSource}>
            <AppText phrase="Abrir en PeerTube" variant="callout" weight="semibold" style={styles.link} />
          </Tap>
        </StateCard>
      )}
      <PeerTubeOverlay short={item} active={active} bottom={bottom} onOpenSource={openSource} />
      <Timeline
        elapsed={elapsed}
        duration={seconds * 1000}
        bottom={bottom}
        onSeek={(milliseconds) => engine.current?.seek(milliseconds / 1000)}
      />
    </>
  );
}

const styles = StyleSheet.create({ link: { paddingVertical: 8, color: SELECTED } });
