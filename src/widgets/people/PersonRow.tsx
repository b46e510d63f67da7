import type { Href } from 'expo-router';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Verifiable } from '@/records/verification';
import { Tap } from '@/shell/controls/Tap';
import { AppText } from '@/shell/text/AppText';
import { Avatar } from './Avatar';
import { PersonName } from './PersonName';

/** All texts are shown as they are. */
interface PersonRowProps {
  name: string;
  picture?: string;
  /** Decides the badge. */
  user?: Verifiable;
  /** Below the name, such as "@ana". Empty ones are left out. */
  lines?: readonly string[];
  /** What a screen reader says instead of the name. */
  label?: string;
  /** The page that a press opens. */
  href?: Href;
  /** At the right end, such as a `FollowButton`. */
  end?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Somebody in a list of people. */
export function PersonRow({ name, picture, user, lines = [], label = name, href, end, style }: PersonRowProps) {
  const person = (
    <>
      <Avatar name={name} picture={picture} size={48} />
      <View style={styles.texts}>
        <PersonName name={name} user={user} />
        {[...new Set(lines)].filter(Boolean).map((line) => (
          <AppText key={line} variant="note" color="secondaryText" numberOfLines={1}>
            {line}
          </AppText>
        ))}
      </View>
    </>
  );
  return (
    <View testID="person-row" style={[styles.row, style]}>
      {href ? (
        <Tap label={label} namedByContent href={href} style={styles.person}>
          {person}
        </Tap>
      ) : (
        <View style={styles.person}>{person}</View>
      )}
      {end}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingVertical: 10 },
  person: { flex: 1, minWidth: 0, flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, minWidth: 0, gap: 1 },
});
