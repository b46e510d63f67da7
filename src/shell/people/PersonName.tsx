import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '../icons/Icon';
import { primaryText } from '../theme/primaryText';
import { useTheme } from '../theme/useTheme';

interface PersonNameProps {
  name: string;
  verified?: boolean;
  /** Of the letters. */
  size?: number;
}

/** One line, with the mark of verified people. */
export function PersonName({ name, verified, size = 15 }: PersonNameProps) {
  const { theme, isDark } = useTheme();
  return (
    <View style={styles.line}>
      <Text numberOfLines={1} style={[styles.name, { color: theme.text, fontSize: size, lineHeight: size * 1.33 }]}>
        {name}
      </Text>
      {verified && <Icon name="checkmark-circle" size={size} color={primaryText(isDark)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  name: { flexShrink: 1, fontWeight: '700' },
});
