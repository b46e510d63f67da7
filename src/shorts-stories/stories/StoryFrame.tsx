import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** What a story fills of the window. Its preview has the same frame, and so shows what will be cut off. */
export function StoryFrame({ children }: { children: ReactNode }) {
  return <View style={styles.frame}>{children}</View>;
}

const styles = StyleSheet.create({ frame: { flex: 1, alignSelf: 'center', width: '100%', maxWidth: 640 } });
