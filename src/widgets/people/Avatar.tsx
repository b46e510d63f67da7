import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { NO_NAME_YET } from '@/services/people/people';
import { Picture } from '@/shell/media/Picture';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';

interface AvatarProps {
  name: string;
  picture?: string;
  size: number;
  /** Replace the first letter. */
  initials?: string;
  /** Of the corners. Without it the picture is round. */
  radius?: number;
}

/** A user's picture, or the first letter of the name. */
export const Avatar = memo(function Avatar({ name, picture, size, initials, radius = size / 2 }: AvatarProps) {
  const { theme } = useTheme();
  const first = name === NO_NAME_YET ? '' : ([...name.trim()][0] ?? 'K');
  const box = { width: size, height: size, borderRadius: radius };
  const letter = (
    <View style={[styles.letter, box, { backgroundColor: theme.accentTint }]}>
      <AppText
        aria-hidden
        allowFontScaling={false}
        color="accent"
        weight="bold"
        style={{ fontSize: size * 0.42, lineHeight: size * 0.6 }}
      >
        {initials ?? first.toUpperCase()}
      </AppText>
    </View>
  );
  // Lists show many of these, and a fade would cost each a layer of its own.
  return <Picture source={picture} fallback={letter} transition={0} style={box} />;
});

const styles = StyleSheet.create({ letter: { alignItems: 'center', justifyContent: 'center' } });
