import { StyleSheet } from 'react-native';

/** The space between a card's border and its texts. */
export const CARD_PADDING = 14;

export const cardStyles = StyleSheet.create({
  card: { borderWidth: 1, borderRadius: 20, overflow: 'hidden' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  centred: { alignItems: 'center', justifyContent: 'center' },
  grow: { flex: 1, minWidth: 0 },
});
