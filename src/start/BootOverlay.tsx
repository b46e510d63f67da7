import { StyleSheet, View } from 'react-native';
import { hideSplash } from '@/platform/device/splashScreen';
import { BrandSplash } from './BrandSplash';
import { ProfileCheckNotice } from './ProfileCheckNotice';
import { recheckProfile } from './rootSession';

interface Props {
  checkFailed: boolean;
  onAnimationComplete: () => void;
}

function hideNativeSplash(): void {
  hideSplash().catch(() => undefined);
}

/** Covers the app until the gate has brought the user to the right page. */
export function BootOverlay({ checkFailed, onAnimationComplete }: Props) {
  return (
    <View testID="boot-overlay" style={styles.overlay}>
      {checkFailed ? (
        <ProfileCheckNotice onRetry={recheckProfile} onLayout={hideNativeSplash} />
      ) : (
        <BrandSplash onLayout={hideNativeSplash} onAnimationComplete={onAnimationComplete} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  overlay: {
    ...StyleSheet.absoluteFill,
    zIndex: 999_999,
    elevation: 999_999,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#000000',
  },
});
