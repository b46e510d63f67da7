import { useRouter } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { IconButton } from '@/shell/controls/IconButton';
import { useTheme } from '@/shell/theme/useTheme';

export function CommunityAppBar() {
  useUiLanguage();
  const { theme } = useTheme();
  const { top } = useSafeAreaInsets();
  const router = useRouter();
  return (
    <View style={[styles.bar, { paddingTop: top + 10, borderColor: theme.border }]}>
      <Text role="heading" style={[styles.title, { color: theme.text }]}>
        {uiText('Comunidad')}
      </Text>
      <IconButton icon="search-outline" label="Buscar" onPress={() => router.push('/search')} filled />
      <IconButton icon="add" label="Crear publicación" onPress={() => router.push('/create/post')} filled />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 16,
    paddingBottom: 10,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  title: { flex: 1, fontSize: 24, lineHeight: 30, fontWeight: '800' },
});
