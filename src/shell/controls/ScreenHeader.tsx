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
  /** Where "back" leads when the page was opened by its address, with nothing behind it. */
  fallback?: Href;
  /** Replaces going back, for instance to ask first. */
  onBack?: () => void;
  /** Buttons at the right end. */
  end?: ReactNode;
}

export function ScreenHeader({ title, fallback = '/(tabs)', onBack, end }: ScreenHeaderProps) {
  useUiLanguage();
  const { theme } = useTheme();
  const { top } = useSafeAreaInsets();
  const goBack = useGoBack(fallback);
  return (
    <View
      style={[styles.header, { paddingTop: top + 6, backgroundColor: theme.background, borderColor: theme.border }]}
    >
      <Tap label={uiText('Volver')} onPress={onBack ?? goBack} style={[styles.back, { backgroundColor: theme.field }]}>
        <Icon name="chevron-back" size={22} color={theme.text} />
      </Tap>
      <Text role="heading" numberOfLines={1} style={[styles.title, { color: theme.text }]}>
        {uiText(title)}
      </Text>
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
  title: { flex: 1, fontSize: 18, lineHeight: 24, fontWeight: '700' },
  end: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});
