import { StyleSheet } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { SecondaryButton } from '@/shell/controls/Button';
import { Tap } from '@/shell/controls/Tap';
import { AppText } from '@/shell/text/AppText';
import { Panel } from '../parts/Panel';
import { StateBadge } from '../parts/StateBadge';
import { Heading, Hint } from '../parts/texts';
import type { ChannelReviews } from './useChannelReviews';

export function SavedReviews({ reviews }: { reviews: ChannelReviews }) {
  useUiLanguage();
  const { load, loading, working } = reviews;
  const ready = load.state === 'ready' ? load : undefined;
  return (
    <>
      <Heading phrase="Revisiones guardadas" style={styles.heading} />
      {ready?.items.map((channel) => {
        const state = channel.official ? 'Oficial · Revisado por Korvex' : 'Insignia retirada';
        const label = `${channel.name}, ${uiText(state)}`;
        return (
          <Tap key={channel.id} label={label} namedByContent disabled={working} onPress={() => reviews.select(channel)}>
            <Panel style={styles.card}>
              <AppText weight="bold">{channel.name}</AppText>
              <Hint>{channel.id}</Hint>
              <StateBadge phrase={state} tone={channel.official ? 'good' : 'neutral'} />
            </Panel>
          </Tap>
        );
      })}
      {loading ? <VeskLoader /> : ready?.items.length === 0 && <Hint phrase="Todavía no hay canales revisados." />}
      <SecondaryButton
        title="Actualizar lista"
        icon="refresh"
        disabled={working || loading}
        onPress={reviews.refreshList}
      />
      {ready?.more && <SecondaryButton title="Cargar más" disabled={working || loading} onPress={ready.more} />}
    </>
  );
}

const styles = StyleSheet.create({ heading: { marginTop: 12 }, card: { gap: 5 } });
