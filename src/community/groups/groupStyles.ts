import { StyleSheet } from 'react-native';

export const groupStyles = StyleSheet.create({
  /** Around the whole content of a page, or around each part of a list. */
  column: { alignSelf: 'center', width: '100%', maxWidth: 840, paddingHorizontal: 16 },
  /** What stands above or below the rows of a list. */
  block: { gap: 14, paddingVertical: 14 },
  row: { paddingBottom: 10 },
  card: { borderWidth: 1, borderRadius: 18, padding: 14 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  lineTexts: { flex: 1, minWidth: 0, gap: 2 },
  tile: { width: 52, height: 52, borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  button: { flexGrow: 1, maxWidth: '100%' },
});
