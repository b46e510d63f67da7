import type { Href } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { uiText, type Wording } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { useTheme } from '../theme/useTheme';
import { IconButton } from './IconButton';
import { useGoBack } from './useGoBack';

export interface ScreenHeaderProps {
  title: Wording;
  subtitle?: Wording;
  /** Where "back" leads when the page was opened by its address, with nothing behind it. */
  fallback?: Href;
  /** Replaces going back, for instance to ask first. */
  onBack?: () => void;
  /** Something runs that leaving would lose. */
  busy?: boolean;
  /** Buttons at the right end. */
  end?: ReactNode;
}

export function ScreenHeader({ title, subtitle, fallback = '/(tabs)', onBack, busy, end }: ScreenHeaderProps) {
  useUiLanguage();
  const { theme } = useTheme();
  const { top } = useSafeAreaInsets();
  const goBack = useGoBack(fallback);
  return (
    <View
      style={[styles.header, { paddingTop: top + 6, backgroundColor: theme.background, borderColor: theme.border }]}
    >
      <IconButton icon="chevron-back" label="Volver" onPress={onBack ?? goBack} disabled={busy} filled />
      <View style={styles.titles}>
        <Text role="heading" numberOfLines={1} style={[styles.title, { color: theme.text }]}>
          {uiText(title)}
        </Text>
        {subtitle && (
          <Text numberOfLines={1} style={[styles.subtitle, { color: theme.secondaryText }]}>
            {uiText(subtitle)}
          </Text>
        )}
      </View>
      {end && <View style={styles.end}>{end}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingBottom: 8,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  titles: { flex: 1 },
  title: { fontSize: 18, lineHeight: 24, fontWeight: '700' },
  subtitle: { fontSize: 12, lineHeight: 16 },
  end: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});
