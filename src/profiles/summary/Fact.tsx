import { StyleSheet, View } from 'react-native';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';

interface FactProps {
  icon: IconName;
  color?: 'secondaryText' | 'accent';
  children: string;
}

/** One small line with an icon, such as a country or a link. */
export function Fact({ icon, color = 'secondaryText', children }: FactProps) {
  const { theme } = useTheme();
  return (
    <View style={styles.fact}>
      <Icon name={icon} size={14} color={theme[color]} />
      <AppText variant="note" color={color} numberOfLines={1} style={styles.text}>
        {children}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  fact: { flexDirection: 'row', alignItems: 'center', gap: 4, maxWidth: '100%' },
  text: { flexShrink: 1 },
});
