import { StyleSheet, Text, View } from 'react-native';

/** How much is unread, over the bell. The ring sets it off from the icon. */
export function ActivityBadge({ text, ring }: { text: string; ring: string }) {
  return (
    <View style={[styles.badge, { borderColor: ring }]}>
      <Text style={styles.text}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: 8,
    left: '50%',
    marginLeft: 5,
    height: 16,
    minWidth: 16,
    paddingHorizontal: 3,
    borderRadius: 8,
    borderWidth: 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#E94A6A',
    pointerEvents: 'none',
  },
  text: { color: '#FFFFFF', fontSize: 8, fontWeight: 'bold', lineHeight: 11 },
});
