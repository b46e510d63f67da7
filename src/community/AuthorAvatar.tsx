import { Image } from 'expo-image';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { primaryText, primaryTint } from '@/shell/theme/primaryText';
import { useTheme } from '@/shell/theme/useTheme';

/** The picture of a person, or the first letter of the name. */
export function AuthorAvatar({ name, picture, size }: { name: string; picture?: string; size: number }) {
  const { isDark } = useTheme();
  const box = { width: size, height: size, borderRadius: size / 2 };
  const [missing, setMissing] = useState('');
  if (picture && picture !== missing) {
    const look = { recyclingKey: picture, contentFit: 'cover', transition: 120, style: box } as const;
    return <Image source={picture} onError={() => setMissing(picture)} {...look} />;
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
