import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/shell/controls/IconButton';
import { ON_FILL, STAGE } from '@/shell/theme/palettes';

/** Stands in for the player when a video has no address to play. */
export function EmptyPlayer({ height, onClose }: { height: number; onClose: () => void }) {
  return (
    <View style={[styles.box, { height }]}>
      <IconButton icon="close" label="Regresar" color={ON_FILL} onPress={onClose} />
    </View>
  );
}

const styles = StyleSheet.create({ box: { padding: 14, backgroundColor: STAGE } });
