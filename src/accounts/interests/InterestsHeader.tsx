import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { uiText } from '@/i18n/uiText';
import { KorvexLogo } from '@/shell/brand/KorvexLogo';
import { IconButton } from '@/shell/controls/IconButton';
import { Tap } from '@/shell/controls/Tap';
import { AppText } from '@/shell/text/AppText';
import { VESK_PRIMARY } from '@/shell/theme/palettes';
import { useTheme } from '@/shell/theme/useTheme';

interface Props {
  step: number;
  totalSteps?: number;
  onBack?: () => void;
  onSkip?: () => void;
}

export function InterestsHeader({ step, totalSteps = 2, onBack, onSkip }: Props) {
  const { theme } = useTheme();
  const { top } = useSafeAreaInsets();
  const part = Math.min(Math.max(step / totalSteps, 0), 1);
  return (
    <View style={[styles.header, { paddingTop: top + 12 }]}>
      {onBack && <IconButton icon="chevron-back" label="Volver" onPress={onBack} />}
      <View style={[styles.mark, { backgroundColor: theme.field }]}>
        <KorvexLogo size={32} />
      </View>
      {/* Hides the name where it has no room: it wraps below the empty view, and the row is only one line high. */}
      <View style={styles.nameRow}>
        <View style={styles.line} />
        <AppText weight="heavy" style={styles.name}>
          Korvex
        </AppText>
      </View>
      <View style={styles.progress}>
        <AppText numberOfLines={1} variant="caption" weight="semibold" color="secondaryText" style={styles.step}>
          {`${uiText('Paso')} ${step} ${uiText('de')} ${totalSteps}`}
        </AppText>
        <View style={[styles.track, { backgroundColor: theme.border }]}>
          <View style={[styles.done, { width: `${part * 100}%` }]} />
        </View>
      </View>
      {onSkip && (
        <Tap label={uiText('Omitir intereses')} onPress={onSkip}>
          <AppText phrase="Omitir" variant="callout" weight="bold" color="accent" />
        </Tap>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 20, paddingBottom: 12 },
  mark: { width: 48, height: 48, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
  nameRow: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', height: 23, overflow: 'hidden' },
  line: { height: 23 },
  name: { fontSize: 18, lineHeight: 23, letterSpacing: -0.3 },
  progress: { gap: 6, minWidth: 70 },
  step: { textAlign: 'right' },
  track: { height: 6, borderRadius: 3, overflow: 'hidden' },
  done: { height: 6, borderRadius: 3, backgroundColor: VESK_PRIMARY },
});
