/*
 * Lays out a card's title with a control at its right. The title becomes a press target only when
 * there is something to open; otherwise the same text stands in a plain view of the same size. The
 * control is a separate target beside it, so pressing it doesn't open the video.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Tap, type TapProps } from '@/shell/controls/Tap';
import { AppText } from '@/shell/text/AppText';
import { videoTitleStyles } from './cardStyles';
import { VideoCardOptions } from './VideoCardOptions';

/** `href` and `onPress` open the video. */
interface VideoCardHeadingProps extends Pick<TapProps, 'href' | 'onPress'> {
  title: string;
  compact?: boolean;
  onMore?: () => unknown;
  /** Stands in place of the options button. */
  action?: ReactNode;
}

/** The title of a video card, with its options beside it. */
export function VideoCardHeading({ title, compact = false, href, onPress, onMore, action }: VideoCardHeadingProps) {
  useUiLanguage();
  // The compact look has lines of 18, so two of them fill the `minHeight` of 36 in `area` exactly,
  // and a one-line title takes the same height.
  const look = videoTitleStyles[compact ? 'compact' : 'regular'];
  const text = (
    <AppText numberOfLines={2} style={look}>
      {title}
    </AppText>
  );
  // `??` passes over null and undefined only: an `action` of `false` draws nothing and also keeps
  // the options button away.
  return (
    <View style={styles.line}>
      {href || onPress ? (
        <Tap label={uiText('Reproducir ') + title} href={href} onPress={onPress} style={styles.area}>
          {text}
        </Tap>
      ) : (
        <View style={styles.area}>{text}</View>
      )}
      {action ?? (onMore && <VideoCardOptions onPress={onMore} />)}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: 2 },
  area: { flex: 1, minWidth: 0, minHeight: 36, justifyContent: 'center' },
});
