import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { uiText } from '@/i18n/uiText';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { useTheme } from '@/shell/theme/useTheme';
import { InterestsHeader } from './InterestsHeader';

interface Props {
  step: 1 | 2;
  onBack?: () => void;
  onSkip: () => void;
  busy: boolean;
  skipping: boolean;
  pill: { icon?: IconName; text: string };
  title: string;
  subtitle: string;
  /** Under the selection. */
  info: { icon: IconName; title: string; text: string };
  /** The button that leads on. It stays in sight, however long the selection is. */
  button: ReactNode;
  footer: string;
  children: ReactNode;
}

/** The frame of both steps. */
export function InterestsPage({ step, onBack, onSkip, busy, skipping, button, footer, children, ...texts }: Props) {
  const { theme } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const { pill, title, subtitle, info } = texts;
  const accent = theme.accent;
  return (
    <View style={[styles.page, { backgroundColor: theme.background }]}>
      <InterestsHeader step={step} onBack={onBack} onSkip={onSkip} />
      <ScrollView contentContainerStyle={styles.content}>
        <View style={[styles.pill, { backgroundColor: theme.accentTint }]}>
          {pill.icon && <Icon name={pill.icon} size={14} color={accent} />}
          <Text style={[styles.pillText, { color: accent }]}>{uiText(pill.text)}</Text>
        </View>
        <Text role="heading" style={[styles.title, { color: theme.text }]}>
          {uiText(title)}
        </Text>
        <Text style={[styles.subtitle, { color: theme.secondaryText }]}>{uiText(subtitle)}</Text>
        {children}
        <View style={[styles.info, { borderColor: theme.border }]}>
          <Icon name={info.icon} size={22} color={accent} />
          <View style={styles.infoTexts}>
            <Text style={[styles.infoTitle, { color: theme.text }]}>{uiText(info.title)}</Text>
            <Text style={[styles.infoText, { color: theme.secondaryText }]}>{uiText(info.text)}</Text>
          </View>
        </View>
      </ScrollView>
      <View
        style={[
          styles.footer,
          { paddingBottom: bottom + 12, backgroundColor: theme.background, borderColor: theme.border },
        ]}
      >
        {button}
        <Tap label={uiText('Omitir por ahora')} busy={skipping} disabled={busy} onPress={onSkip} style={styles.skip}>
          {skipping && <VeskLoader size="small" />}
          <Text style={[styles.skipText, { color: theme.secondaryText }]}>
            {uiText(skipping ? 'Omitiendo...' : 'Omitir por ahora')}
          </Text>
        </Tap>
        <Text style={[styles.note, { color: theme.secondaryText }]}>{uiText(footer)}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { paddingHorizontal: 20, paddingTop: 8, paddingBottom: 24 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 6,
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: 14,
  },
  pillText: { fontSize: 11, lineHeight: 16, fontWeight: '800', letterSpacing: 0.6 },
  title: { marginTop: 14, fontSize: 30, lineHeight: 36, fontWeight: '800', letterSpacing: -0.6 },
  subtitle: { marginTop: 8, marginBottom: 20, fontSize: 15, lineHeight: 22 },
  info: { flexDirection: 'row', gap: 12, marginTop: 20, padding: 16, borderWidth: 1, borderRadius: 18 },
  infoTexts: { flex: 1, gap: 3 },
  infoTitle: { fontSize: 14, lineHeight: 20, fontWeight: '700' },
  infoText: { fontSize: 13, lineHeight: 18 },
  footer: { paddingHorizontal: 20, paddingTop: 12, borderTopWidth: StyleSheet.hairlineWidth },
  skip: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, minHeight: 44 },
  skipText: { fontSize: 14, fontWeight: '600' },
  note: { fontSize: 12, lineHeight: 16, textAlign: 'center' },
});
