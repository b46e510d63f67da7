/*
 * Lays videos side by side in columns of a fixed width, handing the same two callbacks to each
 * card.
 */
import { StyleSheet, View } from 'react-native';
import type { ContentItem } from '@/services/content/contentItem';
import { HomeVideoItem } from './HomeVideoItem';
import { homeItemId } from './homeItem';

interface VideoPairProps {
  videos: readonly ContentItem[];
  /** `homeCardWidth` of the layout. */
  columnWidth: number;
  /**
   * Doesn't reach songs or outside items: `HomeVideoItem` drops both callbacks for them.
   */
  onMore?: (video: ContentItem) => unknown;
  onPress?: (video: ContentItem) => unknown;
}

/** A line of the two columns that tablets show. */
export function VideoPair({ videos, columnWidth, ...actions }: VideoPairProps) {
  return (
    <View style={styles.line}>
      {videos.map((video) => (
        <View key={homeItemId(video)} style={{ width: columnWidth }}>
          <HomeVideoItem video={video} compact {...actions} />
        </View>
      ))}
    </View>
  );
}

/**
 * Two columns of 350 need 350 * 2 + 20 + 48 = 768 in width.
 */
const styles = StyleSheet.create({ line: { flexDirection: 'row', gap: 20, paddingHorizontal: 24 } });
