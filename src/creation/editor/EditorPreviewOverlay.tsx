import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { pictureRect, type Size, textBoxStyle, textBoxTop } from '@/records/editLayout';
import { filterColor, type VideoEdits } from '@/records/videoEdits';

/** Width and height are those of the video area; `aspect` is the picture's width over its height. */
interface Props extends Size {
  edits: VideoEdits;
  aspect: number;
}

/** Draws tint and text over the playing video, as the renderer will. */
export function EditorPreviewOverlay({ edits, width, height, aspect }: Props) {
  const [boxHeight, setBoxHeight] = useState(0);
  if (width <= 0 || height <= 0) return null;
  const picture = pictureRect({ width, height }, aspect);
  const text = edits.text.trim();
  const top = textBoxTop(edits.textPosition, picture.height, boxHeight);
  return (
    <View style={[styles.picture, picture, { backgroundColor: filterColor(edits.filter) }]}>
      {text !== '' && (
        <Text
          // The rendered video knows nothing of this user's text size.
          allowFontScaling={false}
          onLayout={({ nativeEvent }) => setBoxHeight(nativeEvent.layout.height)}
          style={[styles.text, textBoxStyle(picture), { top, color: edits.textColor }]}
        >
          {text}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { position: 'absolute', alignItems: 'center', overflow: 'hidden', pointerEvents: 'none' },
  text: { fontWeight: '700', textAlign: 'center' },
});
