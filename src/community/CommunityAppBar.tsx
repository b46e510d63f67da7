import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { IconButton } from '@/shell/controls/IconButton';
import { useAppLayout } from '@/shell/layout/useAppLayout';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { feedMargin } from './feed/feedMargin';

export function CommunityAppBar() {
  const { theme } = useTheme();
  const { top } = useSafeAreaInsets();
  const router = useRouter();
  // In line with the headings of the feed.
  const paddingHorizontal = feedMargin(useAppLayout().tablet) + 4;
  const border = { borderWidth: 1, borderColor: theme.border };
  return (
    <View style={[styles.bar, { paddingTop: top + 10, paddingHorizontal, borderColor: theme.border }]}>
      <AppText phrase="Comunidad" role="heading" weight="heavy" style={styles.title} />
      <IconButton icon="search-outline" label="Buscar" onPress={() => router.push('/search')} style={border} />
      <IconButton icon="add" label="Crear publicación" onPress={() => router.push('/create/post')} style={border} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingBottom: 10,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  title: { flex: 1, fontSize: 24, lineHeight: 30 },
});
