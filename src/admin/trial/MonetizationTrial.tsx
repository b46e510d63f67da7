import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { appActivity } from '@/platform/device/appLifecycle';
import { useUid } from '@/services/session';
import { PrimaryButton } from '@/shell/controls/Button';
import { Icon } from '@/shell/icons/Icon';
import { Page } from '@/shell/layout/Page';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { useStore } from '@/state/Store';
import { useOwnAdsAllowed } from '@/widgets/ads/adsPlacement';
import { Panel } from '../parts/Panel';
import { Heading, Hint, Outcome } from '../parts/texts';
import { RewardTrial } from './RewardTrial';
import { StandInAd } from './StandInAd';

const MARKS = [0, 1, 2, 3, 4];

/** A private trial in which staff watch rewarded test ads and collect coins that buy nothing. */
export function MonetizationTrial() {
  const { theme } = useTheme();
  const uid = useUid();
  const [trial] = useState(() => new RewardTrial(uid ?? ''));
  useEffect(() => trial.open(), [trial]);
  const { wallet, receipt, message } = useStore(trial.state);
  const adsAllowed = useOwnAdsAllowed();
  const progress = wallet?.progress ?? 0;

  return (
    <Page scrolls>
      <Panel style={styles.card}>
        <View style={[styles.tile, { backgroundColor: theme.accentTint }]}>
          <Icon name="gift-outline" size={30} color={theme.accent} />
        </View>
        <Heading phrase="Monetización · Prueba privada" variant="title" centered />
        <Hint
          phrase="Completa 5 anuncios de prueba para recibir 10 monedas de prueba. Solo administración puede ver esta sección."
          centered
        />
        <View accessible>
          <AppText variant="display" centered style={styles.balance}>
            {wallet?.balance ?? '—'}
          </AppText>
          <Hint phrase="Monedas de prueba" centered />
        </View>
        <View style={styles.marks}>
          {MARKS.map((mark) => (
            <ProgressMark key={mark} done={mark < progress} />
          ))}
        </View>
        <AppText phrase="{{count}} de 5 anuncios completos" values={{ count: progress }} weight="semibold" centered />
        <PrimaryButton
          title={receipt ? 'Reintentar' : 'Ver un anuncio de prueba'}
          disabled={!wallet || !(receipt || adsAllowed)}
          onPress={() => appActivity() !== 'background' && trial.attempt()}
        />
        <Outcome phrase={message} />
        {!adsAllowed && (
          <Hint phrase="Cierra el reproductor externo para probar un anuncio." color="warningText" centered />
        )}
        <Hint
          phrase="Las monedas de prueba no se pueden gastar, transferir ni retirar. Estos anuncios no generan ingresos. Máximo 20 anuncios completos por día."
          variant="caption"
          centered
        />
      </Panel>
      <StandInAd />
    </Page>
  );
}

function ProgressMark({ done }: { done: boolean }) {
  const { theme } = useTheme();
  return (
    <View style={[styles.mark, { backgroundColor: done ? theme.primary : theme.field }]}>
      <Icon name={done ? 'checkmark' : 'play'} size={18} color={done ? theme.onFill : theme.secondaryText} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: { alignSelf: 'center', width: '100%', maxWidth: 520, gap: 16, padding: 20 },
  tile: { alignSelf: 'center', padding: 16, borderRadius: 20 },
  balance: { fontSize: 48, lineHeight: 56 },
  marks: { flexDirection: 'row', gap: 8 },
  mark: { flex: 1, height: 44, borderRadius: 14, alignItems: 'center', justifyContent: 'center' },
});
