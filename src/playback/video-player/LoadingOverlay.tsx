import { StyleSheet, View } from 'react-native';
import { VeskLoader } from '@/shell/brand/VeskLoader';

export function LoadingOverlay() {
  return (
    <View style={styles.overlay}>
      <VeskLoader size="large" color="#ffffff" />
    </View>
  );
}

const styles = StyleSheet.create({
  overlay: {
    ...StyleSheet.absoluteFill,
    zIndex: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0,0,0,0.25)',
    pointerEvents: 'none',
  },
});
