import { StyleSheet, View } from 'react-native';
import { HomeVideoItem } from './HomeVideoItem';
import { type CardItem, homeItemId } from './homeItem';

interface VideoPairProps {
  videos: readonly CardItem[];
  /** `homeCardWidth` of the layout. */
  columnWidth: number;
  onMore?: (video: CardItem) => unknown;
  onPress?: (video: CardItem) => unknown;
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

const styles = StyleSheet.create({ line: { flexDirection: 'row', gap: 20, paddingHorizontal: 24 } });
