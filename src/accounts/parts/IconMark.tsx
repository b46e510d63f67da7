import { StyleSheet, View } from 'react-native';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { useTheme } from '@/shell/theme/useTheme';

/** Says by a large picture what a page is about. */
export function IconMark({ name }: { name: IconName }) {
  const { theme } = useTheme();
  return (
    <View style={[styles.mark, { backgroundColor: theme.accentTint }]}>
      <Icon name={name} size={38} color={theme.accent} />
    </View>
  );
}

const styles = StyleSheet.create({
  mark: {
    width: 76,
    height: 76,
    borderRadius: 38,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
  },
});
