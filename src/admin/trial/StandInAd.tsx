import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { clockText } from '@/i18n/numbers';
import { uiText } from '@/i18n/uiText';
import { type StandInRewardedAd, standInRewardedAd } from '@/platform/ads/standInRewardedAd';
import { SecondaryButton } from '@/shell/controls/Button';
import { Icon } from '@/shell/icons/Icon';
import { ModalWindow } from '@/shell/layout/ModalWindow';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { useStore } from '@/state/Store';

const AD_SECONDS = 5;

/** Draws the rewarded ad of the local backend: a countdown, at whose end the reward is earned. */
export function StandInAd() {
  const ad = useStore(standInRewardedAd);
  // An ad that nobody draws any more would never end.
  useEffect(() => () => standInRewardedAd.get()?.close(), []);
  return ad && <Countdown ad={ad} />;
}

function Countdown({ ad }: { ad: StandInRewardedAd }) {
  const { theme } = useTheme();
  const [secondsLeft, setSecondsLeft] = useState(AD_SECONDS);
  const isOver = secondsLeft === 0;
  useEffect(() => {
    if (secondsLeft === 0) return ad.earn();
    const timer = setTimeout(() => setSecondsLeft(secondsLeft - 1), 1000);
    return () => clearTimeout(timer);
  }, [ad, secondsLeft]);

  return (
    <ModalWindow
      aria-label={uiText('Anuncio de prueba')}
      supportedOrientations={['portrait', 'landscape']}
      onRequestClose={ad.close}
    >
      <View style={[styles.ad, { backgroundColor: theme.primary }]}>
        <Icon name={isOver ? 'checkmark-circle' : 'megaphone'} size={72} color={theme.onFill} />
        <AppText phrase="Anuncio de prueba" role="heading" variant="display" color="onFill" centered />
        <AppText role="status" variant="title" color="onFill" centered>
          {isOver ? uiText('Recompensa obtenida') : clockText(secondsLeft)}
        </AppText>
        <SecondaryButton title="Cerrar" onPress={ad.close} style={styles.close} />
      </View>
    </ModalWindow>
  );
}

const styles = StyleSheet.create({
  ad: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 24 },
  close: { minWidth: 180, marginTop: 20 },
});
