import { type Animated, StyleSheet, View } from 'react-native';
import { InertView } from '@/platform/window/InertView';
import { FloatingVideoLayer } from '@/playback/FloatingVideoLayer';

/**
 * Fades in where the shrinking player is going, so that it hands over to the mini bar without a jump. It waits unseen:
 * to draw it only when somebody pulls would hold up the pull.
 */
export function MiniBarPreview({ progress }: { progress: Animated.Value }) {
  return (
    <View style={styles.layer}>
      <InertView inert>
        <FloatingVideoLayer preview transitionProgress={progress} />
      </InertView>
    </View>
  );
}

const styles = StyleSheet.create({ layer: { ...StyleSheet.absoluteFill, zIndex: 3, pointerEvents: 'none' } });
