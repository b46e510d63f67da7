import type { Href } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Icon } from '@/shell/icons/Icon';
import { useTheme } from '@/shell/theme/useTheme';
import { Tap } from './Tap';
import { useGoBack } from './useGoBack';

interface ScreenHeaderProps {
  title: string;
  subtitle?: string;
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
      <Tap
        label={uiText('Volver')}
        onPress={onBack ?? goBack}
        disabled={busy}
        style={[styles.back, { backgroundColor: theme.field }, busy && styles.off]}
      >
        <Icon name="chevron-back" size={22} color={theme.text} />
      </Tap>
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
  back: { width: 40, height: 40, borderRadius: 13, alignItems: 'center', justifyContent: 'center' },
  off: { opacity: 0.45 },
  titles: { flex: 1 },
  title: { fontSize: 18, lineHeight: 24, fontWeight: '700' },
  subtitle: { fontSize: 12, lineHeight: 16 },
  end: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});
