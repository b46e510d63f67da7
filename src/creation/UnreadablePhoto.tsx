import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';

/** Stands in place of a chosen photo that can't be published. */
export function UnreadablePhoto({ style }: { style: StyleProp<ViewStyle> }) {
  const { theme } = useTheme();
  return (
    <View style={[style, styles.tile, { backgroundColor: theme.dangerTint }]}>
      <AppText
        phrase="Este archivo no es compatible o es demasiado grande."
        role="alert"
        variant="caption"
        color="dangerText"
        centered
      />
    </View>
  );
}

const styles = StyleSheet.create({ tile: { justifyContent: 'center', padding: 8 } });
