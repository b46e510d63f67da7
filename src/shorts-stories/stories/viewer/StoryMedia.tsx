import { useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { type ClipHandle, ClipView } from '@/shell/media/ClipView';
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
  const clip = useRef<ClipHandle>(null);
  const [rest, setRest] = useState<'paused' | 'ended' | null>(null);
  const playPause = () => {
    // Phones don't start over by themselves.
    if (rest === 'ended') clip.current?.seekTo(0);
    setRest(rest ? null : 'paused');
  };
  return (
    <View testID={isShown ? 'story-media' : undefined} style={[styles.fill, !isShown && styles.unseen]}>
      {isVideo && mediaUrl ? (
        <ClipView
          ref={clip}
          uri={mediaUrl}
          playing={isShown && mayPlay && !rest}
          fit="cover"
          onBlocked={() => setRest('paused')}
          onEnd={() => setRest('ended')}
          style={styles.fill}
        />
      ) : (
        <Picture source={mediaUrl} transition={0} fallback={null} style={styles.fill} />
      )}
      {isVideo && isShown && (
        <Pressable
          role="button"
          aria-label={uiText(rest ? 'Reproducir' : 'Pausar')}
          onPress={playPause}
          style={[styles.fill, styles.middle]}
        >
          {rest && <PausedSign size={PAUSED_SIGN} />}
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
