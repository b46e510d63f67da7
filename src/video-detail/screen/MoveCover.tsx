/*
 * Fills the page with a loader and a waiting message, centred on the stage colour. Its close
 * button is the one control, so a person can leave before the next video is ready.
 */
import { StyleSheet, View } from 'react-native';
import { VeskLoader } from '@/shell/brand/VeskLoader';
import { IconButton } from '@/shell/controls/IconButton';
import { AppText } from '@/shell/text/AppText';
import { ON_FILL, STAGE, VESK_PRIMARY } from '@/shell/theme/palettes';

const NOTE_COLOR = '#B5B5C0';

/** Lies over the page while the next video is being prepared. */
export function MoveCover({ top, onClose }: { top: number; onClose: () => void }) {
  // The button sits 10 below the given top: 24 gives 34. Being absolute, it doesn't push the
  // centred column down.
  return (
    <View style={styles.cover}>
      <IconButton
        icon="close"
        label="Cerrar reproductor"
        onPress={onClose}
        color={ON_FILL}
        style={[styles.close, { top: top + 10 }]}
      />
      <VeskLoader size="large" color={VESK_PRIMARY} />
      <AppText variant="title" color="onFill" style={styles.title}>
        Korvex
      </AppText>
      <AppText phrase="Preparando siguiente video..." variant="callout" style={styles.text} />
    </View>
  );
}

/**
 * The zIndex lies far above the 2 of the player's panel and the 3 of the mini bar preview.
 */
const styles = StyleSheet.create({
  cover: {
    ...StyleSheet.absoluteFill,
    zIndex: 1000,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: STAGE,
  },
  close: { position: 'absolute', left: 14 },
  title: { marginTop: 18, fontSize: 20 },
  text: { marginTop: 6, color: NOTE_COLOR },
});
