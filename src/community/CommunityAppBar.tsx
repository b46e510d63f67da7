import { useRouter } from 'expo-router';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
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
      <BarButton icon="search-outline" label="Buscar" onPress={() => router.push('/search')} />
      <BarButton icon="add" label="Crear publicación" onPress={() => router.push('/create/post')} />
    </View>
  );
}

function BarButton({ icon, label, onPress }: { icon: IconName; label: string; onPress: () => void }) {
  const { theme } = useTheme();
  return (
    <Tap
      label={uiText(label)}
      onPress={onPress}
      style={[styles.button, { backgroundColor: theme.background, borderColor: theme.border }]}
    >
      <Icon name={icon} size={21} color={theme.text} />
    </Tap>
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
  button: { width: 42, height: 42, borderWidth: 1, borderRadius: 14, alignItems: 'center', justifyContent: 'center' },
});
