/*
 * Draws the bar above the tablet player, with a close button on the left and the brand in the
 * middle. Its height comes from the caller, because the player's panel is sized with the same
 * number.
 */
import { StyleSheet, View } from 'react-native';
import { KorvexLogo } from '@/shell/brand/KorvexLogo';
import { Wordmark } from '@/shell/brand/Wordmark';
import { IconButton } from '@/shell/controls/IconButton';
import { useTheme } from '@/shell/theme/useTheme';

export function TabletToolbar({ height, onClose }: { height: number; onClose: () => void }) {
  const { theme } = useTheme();
  return (
    <View style={[styles.toolbar, { height, backgroundColor: theme.background }]}>
      <IconButton icon="close" label="Cerrar reproductor" onPress={onClose} />
      <View style={styles.name}>
        <KorvexLogo size={18} />
        <Wordmark style={styles.word} />
      </View>
      <View style={styles.side} />
    </View>
  );
}

/**
 * The empty side view balances the close button: with space-between, the brand is centred only if
 * both ends are equally wide.
 */
const styles = StyleSheet.create({
  toolbar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  side: { width: 40 },
  name: { flexDirection: 'row', alignItems: 'center', gap: 7 },
  word: { fontSize: 16 },
});
