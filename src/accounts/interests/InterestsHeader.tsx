import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { uiText } from '@/i18n/uiText';
import { KorvexLogo } from '@/shell/brand/KorvexLogo';
import { IconButton } from '@/shell/controls/IconButton';
import { Tap } from '@/shell/controls/Tap';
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
      <Text numberOfLines={1} style={[styles.name, { color: theme.text }]}>
        Korvex
      </Text>
      <View style={styles.progress}>
        <Text numberOfLines={1} style={[styles.step, { color: theme.secondaryText }]}>
          {`${uiText('Paso')} ${step} ${uiText('de')} ${totalSteps}`}
        </Text>
        <View style={[styles.track, { backgroundColor: theme.border }]}>
          <View style={[styles.done, { width: `${part * 100}%` }]} />
        </View>
      </View>
      {onSkip && (
        <Tap label={uiText('Omitir intereses')} onPress={onSkip}>
          <Text style={[styles.skip, { color: theme.accent }]}>{uiText('Omitir')}</Text>
        </Tap>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 20, paddingBottom: 12 },
  mark: { width: 48, height: 48, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
  name: { flex: 1, fontSize: 18, fontWeight: '800', letterSpacing: -0.3 },
  progress: { gap: 6, minWidth: 70 },
  step: { fontSize: 12, fontWeight: '600', textAlign: 'right' },
  track: { height: 6, borderRadius: 3, overflow: 'hidden' },
  done: { height: 6, borderRadius: 3, backgroundColor: VESK_PRIMARY },
  skip: { fontSize: 14, fontWeight: '700' },
});
