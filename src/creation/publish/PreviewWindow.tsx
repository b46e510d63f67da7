import { StatusBar } from 'expo-status-bar';
import { useEffect, useState } from 'react';
import { Modal, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { MediaView } from '@/platform/video/MediaView';
import { createMediaPlayer } from '@/platform/video/mediaPlayer';
import { IconButton } from '@/shell/controls/IconButton';
import { useLatest } from '@/state/useLatest';
import type { ChosenVideo } from './chosenVideo';

interface Props {
  video: ChosenVideo;
  onClose: () => void;
}

/** Plays what viewers will see of the video, and closes where that ends. */
export function PreviewWindow({ video, onClose }: Props) {
  const { top, right } = useSafeAreaInsets();
  const player = usePreviewPlayer(video, onClose);
  return (
    <Modal visible animationType="slide" presentationStyle="fullScreen" onRequestClose={onClose}>
      <StatusBar style="light" />
      <View style={styles.page}>
        <MediaView player={player} controls style={styles.video} />
        <IconButton
          icon="close"
          label="Cerrar vista previa"
          onPress={onClose}
          color="#FFFFFF"
          style={[styles.close, { top: top + 12, right: right + 16 }]}
        />
      </View>
    </Modal>
  );
}

function usePreviewPlayer({ address, start, end }: ChosenVideo, onEnd: () => void) {
  const [player] = useState(createMediaPlayer);
  const latestEnd = useLatest(onEnd);

  useEffect(() => {
    player.timeUpdateEventInterval = 0.1;
    const time = player.addListener('timeUpdate', ({ currentTime }) => {
      if (end > start && currentTime * 1000 >= end) latestEnd.current();
    });
    const begin = async () => {
      await player.replaceAsync({ uri: address });
      player.currentTime = start / 1000;
      await player.play();
    };
    // Where it doesn't start by itself, the player's own button does it.
    begin().catch(() => undefined);
    return () => time.remove();
  }, [player, address, start, end]);
  useEffect(() => () => player.release(), [player]);
  return player;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#000000' },
  video: { flex: 1 },
  close: { position: 'absolute', backgroundColor: 'rgba(0,0,0,0.6)' },
});
