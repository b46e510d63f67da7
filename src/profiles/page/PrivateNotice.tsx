import { StyleSheet, View } from 'react-native';
import { EmptyState } from '@/shell/feedback/EmptyState';
import { Icon } from '@/shell/icons/Icon';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';

/** Stands in place of every section of somebody else's private profile. */
export function PrivateNotice({ isFollowing }: { isFollowing: boolean }) {
  const { theme } = useTheme();
  return (
    <View>
      <EmptyState
        icon="lock-closed"
        title="Esta cuenta es privada"
        text="Sigue a esta cuenta para ver sus publicaciones y contenido."
        style={styles.notice}
      />
      <View style={[styles.status, { backgroundColor: theme.field, borderColor: theme.border }]}>
        <Icon
          name={isFollowing ? 'checkmark-circle' : 'person-add-outline'}
          size={16}
          color={isFollowing ? theme.accent : theme.secondaryText}
        />
        <AppText
          phrase={isFollowing ? 'Ya sigues esta cuenta' : 'Toca Seguir para conectar'}
          variant="note"
          weight="semibold"
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { paddingBottom: 16 },
  status: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: 7,
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: 18,
    borderWidth: StyleSheet.hairlineWidth,
  },
});
