import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { uiText } from '@/i18n/uiText';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { Page } from '@/shell/layout/Page';
import { AppText } from '@/shell/text/AppText';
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

/** On a lower window, or with larger letters, a fixed footer would leave the selection no room. */
const ROOM_FOR_FOOTER = 600;

/** The frame of both steps. */
export function InterestsPage({ step, onBack, onSkip, busy, skipping, button, footer, children, ...texts }: Props) {
  const { theme } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const { pill, title, subtitle, info } = texts;
  const accent = theme.accent;
  const { height, fontScale } = useWindowDimensions();
  const footerScrolls = height / fontScale < ROOM_FOR_FOOTER;
  const foot = (
    <View
      style={[
        styles.footer,
        { paddingBottom: bottom + 12, backgroundColor: theme.background, borderColor: theme.border },
      ]}
    >
      {button}
      <Tap label={uiText('Omitir por ahora')} busy={skipping} disabled={busy} onPress={onSkip} style={styles.skip}>
        {skipping && <VeskLoader size="small" />}
        <AppText
          phrase={skipping ? 'Omitiendo...' : 'Omitir por ahora'}
          variant="callout"
          weight="semibold"
          color="secondaryText"
        />
      </Tap>
      <AppText phrase={footer} variant="caption" color="secondaryText" centered />
    </View>
  );
  return (
    <Page header={<InterestsHeader step={step} onBack={onBack} onSkip={onSkip} />}>
      <ScrollView contentContainerStyle={styles.content}>
        <View style={[styles.pill, { backgroundColor: theme.accentTint }]}>
          {pill.icon && <Icon name={pill.icon} size={14} color={accent} />}
          <AppText phrase={pill.text} variant="tiny" weight="heavy" color="accent" style={styles.pillText} />
        </View>
        <AppText phrase={title} role="heading" weight="heavy" style={styles.title} />
        <AppText phrase={subtitle} color="secondaryText" style={styles.subtitle} />
        {children}
        <View style={[styles.info, { borderColor: theme.border }]}>
          <Icon name={info.icon} size={22} color={accent} />
          <View style={styles.infoTexts}>
            <AppText phrase={info.title} variant="callout" weight="bold" />
            <AppText phrase={info.text} variant="note" color="secondaryText" />
          </View>
        </View>
        {footerScrolls && foot}
      </ScrollView>
      {!footerScrolls && foot}
    </Page>
  );
}

const styles = StyleSheet.create({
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
  pillText: { letterSpacing: 0.6 },
  title: { marginTop: 14, fontSize: 30, lineHeight: 36, letterSpacing: -0.6 },
  subtitle: { marginTop: 8, marginBottom: 20 },
  info: { flexDirection: 'row', gap: 12, marginTop: 20, padding: 16, borderWidth: 1, borderRadius: 18 },
  infoTexts: { flex: 1, gap: 3 },
  footer: { paddingHorizontal: 20, paddingTop: 12, borderTopWidth: StyleSheet.hairlineWidth },
  skip: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, minHeight: 44 },
});
