import { StyleSheet, View } from 'react-native';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { primaryText, primaryTint } from '@/shell/theme/primaryText';
import { useTheme } from '@/shell/theme/useTheme';

/** Says by a large picture what a page is about. */
export function IconMark({ name }: { name: IconName }) {
  const { isDark } = useTheme();
  return (
    <View style={[styles.mark, { backgroundColor: primaryTint(isDark) }]}>
      <Icon name={name} size={38} color={primaryText(isDark)} />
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
