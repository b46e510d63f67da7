import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { uiText } from '@/i18n/uiText';
import { Tap } from '@/shell/controls/Tap';
import { Icon } from '@/shell/icons/Icon';
import { useTheme } from '@/shell/theme/useTheme';
import { ContentSafetyMenu } from '@/widgets/safety-menu/ContentSafetyMenu';
import type { BlockedAuthor } from './feedEntry';

/** Ends the list with the people it leaves out, each with the menu that lets them back in. */
export function BlockedAuthors({ people }: { people: readonly BlockedAuthor[] }) {
  const { theme } = useTheme();
  const [isOpen, setOpen] = useState(false);
  const title = `${uiText('Usuarios bloqueados')} (${people.length})`;
  return (
    <View style={[styles.card, { borderColor: theme.border }]}>
      <Tap label={title} aria-expanded={isOpen} onPress={() => setOpen(!isOpen)} style={styles.line}>
        <Icon name="ban-outline" size={18} color={theme.secondaryText} />
        <Text style={[styles.text, { color: theme.secondaryText }]}>{title}</Text>
        <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={17} color={theme.secondaryText} />
      </Tap>
      {isOpen &&
        people.map(({ uid, name }) => (
          <View key={uid} style={styles.line}>
            <Text style={[styles.text, { color: theme.text }]}>{name}</Text>
            <ContentSafetyMenu target={{ kind: 'profile', id: uid }} ownerId={uid} color={theme.secondaryText} />
          </View>
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { paddingHorizontal: 14, borderWidth: StyleSheet.hairlineWidth, borderRadius: 16 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 48 },
  text: { flex: 1, fontSize: 13, lineHeight: 18, fontWeight: '600' },
});
