import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { primaryText, primaryTint } from '../theme/primaryText';
import { useTheme } from '../theme/useTheme';

interface AvatarProps {
  name: string;
  picture?: string;
  size: number;
}

/** Somebody's picture, or the first letter of the name. */
export function Avatar({ name, picture, size }: AvatarProps) {
  const { isDark } = useTheme();
  const [missing, setMissing] = useState('');
  const box = { width: size, height: size, borderRadius: size / 2 };
  if (picture && picture !== missing) {
    return (
      <Image
        source={picture}
        recyclingKey={picture}
        contentFit="cover"
        transition={120}
        onError={() => setMissing(picture)}
        style={box}
      />
    );
  }
  return (
    <View style={[styles.letter, box, { backgroundColor: primaryTint(isDark) }]}>
      <Text aria-hidden style={{ color: primaryText(isDark), fontSize: size * 0.42, fontWeight: '700' }}>
        {([...name.trim()][0] ?? 'K').toUpperCase()}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({ letter: { alignItems: 'center', justifyContent: 'center' } });
