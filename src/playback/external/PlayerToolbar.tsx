import { StyleSheet, View } from 'react-native';
import { KorvexLogo } from '@/shell/brand/KorvexLogo';
import { Wordmark } from '@/shell/brand/Wordmark';
import { IconButton } from '@/shell/controls/IconButton';
import { useTheme } from '@/shell/theme/useTheme';
import { EXTERNAL_TOOLBAR_HEIGHT } from '../frames';

interface Props {
  onClose: () => void;
  /** Given while the player is minimised. */
  onExpand?: () => void;
}

/** The bar above the external player. */
export function PlayerToolbar({ onClose, onExpand }: Props) {
  const { theme } = useTheme();
  return (
    <View style={[styles.toolbar, { backgroundColor: theme.background }]}>
      <IconButton icon="close" label="Cerrar reproductor" onPress={onClose} style={styles.slot} />
      <View style={styles.name}>
        <KorvexLogo size={onExpand ? 17 : 20} />
        <Wordmark style={{ fontSize: onExpand ? 13 : 15, letterSpacing: -0.6 }} />
      </View>
      {onExpand ? (
        <IconButton icon="expand-outline" label="Ampliar reproductor" onPress={onExpand} style={styles.slot} />
      ) : (
        <View style={styles.slot} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  toolbar: {
    height: EXTERNAL_TOOLBAR_HEIGHT,
    paddingHorizontal: 10,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  slot: { width: 36, height: 36 },
  name: { flexDirection: 'row', alignItems: 'center', gap: 7 },
});
