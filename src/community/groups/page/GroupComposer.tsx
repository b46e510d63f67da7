import { StyleSheet, View } from 'react-native';
import { GROUP_LIMITS } from '@/records/groups';
import { TextField } from '@/shell/controls/TextField';
import { AppText } from '@/shell/text/AppText';
import { useTheme } from '@/shell/theme/useTheme';
import { GroupButton } from '@/widgets/groups/GroupButton';
import { groupStyles } from '../groupStyles';
import type { GroupActions } from './useGroupActions';

export function GroupComposer({ actions: { draft, setDraft, busy, publish } }: { actions: GroupActions }) {
  const { theme } = useTheme();
  return (
    <View style={[groupStyles.card, styles.composer, { borderColor: theme.border }]}>
      <AppText phrase="Comparte algo con tu grupo" weight="bold" />
      <TextField
        hideLabel
        multiline
        label="Escribe una publicación"
        placeholder="Escribe una publicación"
        maxLength={GROUP_LIMITS.post.max}
        editable={!busy}
        value={draft}
        onChangeText={setDraft}
      />
      <GroupButton title={busy ? 'Publicando…' : 'Publicar'} disabled={busy || !draft.trim()} onPress={publish} />
    </View>
  );
}

const styles = StyleSheet.create({ composer: { gap: 10 } });
