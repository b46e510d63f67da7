/*
 * Plays a sound through a media view that is mounted only while `playing` is true. The button
 * switches that flag, and losing focus, leaving the app, an error or blocked playback clears it.
 */
import { useIsFocused } from 'expo-router';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useAppActive } from '@/platform/device/appLifecycle';
import { IconButton } from '@/shell/controls/IconButton';
import { ClipView } from '@/shell/media/ClipView';
import { ON_FILL, SCRIM } from '@/shell/theme/palettes';

/** The button that plays a post's sound in a loop, until the user leaves the page or the app. */
export function PostSound({ uri, bottom }: { uri: string; bottom: number }) {
  const [playing, setPlaying] = useState(false);
  const isFocused = useIsFocused();
  const isActive = useAppActive();
  const stop = () => setPlaying(false);
  // Clearing the flag during render makes React render again at once. Since it is cleared and not
  // just overruled, coming back doesn't restart the sound; the user must press again.
  if (playing && !(isFocused && isActive)) stop();
  return (
    <>
      {playing && <ClipView uri={uri} playing loop onError={stop} onBlocked={stop} style={styles.unseen} />}
      <IconButton
        icon={playing ? 'pause' : 'musical-note-outline'}
        label={playing ? 'Pausar audio' : 'Reproducir audio'}
        color={ON_FILL}
        onPress={() => setPlaying(!playing)}
        style={[styles.button, { bottom }]}
      />
    </>
  );
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', width: 1, height: 1, opacity: 0 },
  button: { position: 'absolute', right: 12, width: 44, height: 44, borderRadius: 22, backgroundColor: SCRIM },
});
