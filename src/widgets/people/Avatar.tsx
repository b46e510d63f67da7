import { StyleSheet, Text, View } from 'react-native';
import { Picture } from '@/shell/media/Picture';
import { useTheme } from '@/shell/theme/useTheme';

interface AvatarProps {
  name: string;
  picture?: string;
  size: number;
}

/** Somebody's picture, or the first letter of the name. */
export function Avatar({ name, picture, size }: AvatarProps) {
  const { theme } = useTheme();
  const box = { width: size, height: size, borderRadius: size / 2 };
  const letter = (
    <View style={[styles.letter, box, { backgroundColor: theme.accentTint }]}>
      <Text
        aria-hidden
        allowFontScaling={false}
        style={{ color: theme.accent, fontSize: size * 0.42, fontWeight: '700' }}
      >
        {([...name.trim()][0] ?? 'K').toUpperCase()}
      </Text>
    </View>
  );
  return <Picture source={picture} fallback={letter} style={box} />;
}

const styles = StyleSheet.create({ letter: { alignItems: 'center', justifyContent: 'center' } });
