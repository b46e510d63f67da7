import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { ClipView } from '@/shell/media/ClipView';
import { Picture } from '@/shell/media/Picture';
import { PausedSign } from '../../PausedSign';
import type { Story } from '../story';

/** It fits between the areas that lead to the other stories, where a press plays the video again. */
const PAUSED_SIGN = 38;

interface StoryMediaProps {
  story: Story;
  /** False for the next story, which loads unseen. */
  isShown: boolean;
  mayPlay: boolean;
}

export function StoryMedia({ story: { mediaUrl, isVideo }, isShown, mayPlay }: StoryMediaProps) {
  const [paused, setPaused] = useState(false);
  const pause = () => setPaused(true);
  return (
    <View testID={isShown ? 'story-media' : undefined} style={[styles.fill, !isShown && styles.unseen]}>
      {isVideo && mediaUrl ? (
        <ClipView
          uri={mediaUrl}
          playing={isShown && mayPlay && !paused}
          fit="cover"
          onBlocked={pause}
          style={styles.fill}
        />
      ) : (
        <Picture source={mediaUrl} transition={0} fallback={null} style={styles.fill} />
      )}
      {isVideo && isShown && (
        <Pressable
          role="button"
          aria-label={uiText(paused ? 'Reproducir' : 'Pausar')}
          onPress={() => setPaused(!paused)}
          style={[styles.fill, styles.middle]}
        >
          {paused && <PausedSign size={PAUSED_SIGN} />}
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { position: 'absolute', inset: 0 },
  middle: { alignItems: 'center', justifyContent: 'center' },
  unseen: { opacity: 0, pointerEvents: 'none' },
});
