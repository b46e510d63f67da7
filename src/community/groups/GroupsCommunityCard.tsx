import { useRouter } from 'expo-router';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { IconButton } from '@/shell/controls/IconButton';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { GroupButton } from '@/widgets/groups/GroupButton';
import { useGroupColors } from '@/widgets/groups/useGroupColors';
import { groupStyles } from './groupStyles';
import { useGroupSuggestion } from './useGroupSuggestion';

const CREATE = { title: 'Crear grupo', href: '/groups/create' } as const;
const WITH_GROUPS = {
  text: 'Entra a tus grupos y sigue conversando con tu comunidad.',
  links: [{ title: 'Mis grupos', href: '/groups' }, CREATE],
} as const;
const WITHOUT_GROUPS = {
  text: 'Crea tu primer grupo junto a tus seguidores.',
  links: [CREATE, { title: 'Explorar grupos', href: '/groups' }],
} as const;

/** Invites the user to groups, until they close it. */
export function GroupsCommunityCard({ style }: { style?: StyleProp<ViewStyle> }) {
  const router = useRouter();
  const colors = useGroupColors();
  const { visible, isKnown, joined, close } = useGroupSuggestion();
  if (!visible) return null;
  const { text, links } = joined ? WITH_GROUPS : WITHOUT_GROUPS;
  // They keep their place until it is known which ones they are.
  const unseen = !isKnown && styles.unseen;
  return (
    <View style={[groupStyles.card, styles.card, { backgroundColor: colors.soft, borderColor: colors.border }, style]}>
      <View style={groupStyles.line}>
        <View style={[groupStyles.tile, { backgroundColor: colors.card }]}>
          <Icon name="people-circle-outline" size={30} color={colors.accent} />
        </View>
        <View style={groupStyles.lineTexts}>
          <AppText phrase="Tu comunidad, más cerca" weight="bold" />
          <AppText phrase={text} variant="note" aria-hidden={!isKnown} style={[{ color: colors.onSoft }, unseen]} />
        </View>
        <IconButton
          icon="close"
          label="Ocultar sugerencia de grupos"
          color={colors.secondaryText}
          onPress={close}
          style={styles.close}
        />
      </View>
      <View aria-hidden={!isKnown} style={[groupStyles.buttons, unseen]}>
        {links.map(({ title, href }, place) => (
          <GroupButton
            key={href}
            title={title}
            secondary={place > 0}
            disabled={!isKnown}
            onPress={() => router.push(href)}
            style={groupStyles.button}
          />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  unseen: { opacity: 0 },
  card: { gap: 12, borderWidth: StyleSheet.hairlineWidth },
  close: { alignSelf: 'flex-start', margin: -8 },
});
