import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, type TextInputInstance, View } from 'react-native';
import { useKeyedText } from '@/i18n/useKeyedText';
import { PrimaryButton, SecondaryButton } from '@/shell/controls/Button';
import { TextField } from '@/shell/controls/TextField';
import { useWorking } from '@/shell/controls/useWorking';
import { OptionsHeader } from '@/shell/sheets/OptionsHeader';
import { Sheet } from '@/shell/sheets/Sheet';
import type { SheetState } from '@/shell/sheets/useSheet';
import { useTheme } from '@/shell/theme/useTheme';

const LONGEST_NAME = 40;
const SHORTEST_NAME = 2;
/** A browser scrolls to a field that gets the focus: by then the sheet has come up. */
const FOCUS_AFTER = 350;

interface CreatePlaylistModalProps {
  sheet: SheetState;
  onCreate: (name: string) => Promise<void>;
}

export function CreatePlaylistModal({ sheet, onCreate }: CreatePlaylistModalProps) {
  const t = useKeyedText();
  return (
    <Sheet sheet={sheet} label={t('create_playlist_title')}>
      <NameForm onCreate={onCreate} onCancel={() => sheet.close()} />
    </Sheet>
  );
}

/** Its own component, so that every opening starts with an empty field. */
function NameForm({ onCreate, onCancel }: { onCreate: (name: string) => Promise<void>; onCancel: () => void }) {
  const t = useKeyedText();
  const { theme } = useTheme();
  const [name, setName] = useState('');
  const { working, run } = useWorking(() => onCreate(name.trim()));
  const field = useRef<TextInputInstance>(null);
  useEffect(() => {
    const timer = setTimeout(() => field.current?.focus(), FOCUS_AFTER);
    return () => clearTimeout(timer);
  }, []);
  const isValid = name.trim().length >= SHORTEST_NAME;
  const note = [styles.note, { color: theme.secondaryText }];
  return (
    <>
      <OptionsHeader
        title={t('create_playlist_title')}
        subtitle={t('create_playlist_description')}
        onClose={onCancel}
        closeDisabled={working}
      />
      <TextField
        ref={field}
        label={t('playlist_name_title')}
        icon="pencil-outline"
        value={name}
        onChangeText={setName}
        maxLength={LONGEST_NAME}
        editable={!working}
        returnKeyType="done"
        submitBehavior="submit"
        onSubmitEditing={() => isValid && run()}
        placeholder={t('playlist_name_placeholder')}
      />
      <View style={styles.notes}>
        <Text style={note}>{t('playlist_name_helper')}</Text>
        <Text style={note}>{`${name.length}/${LONGEST_NAME}`}</Text>
      </View>
      <View style={styles.buttons}>
        <SecondaryButton title={t('cancel')} disabled={working} onPress={onCancel} style={styles.button} />
        <PrimaryButton
          title={t('create_playlist')}
          icon="add"
          busy={working}
          disabled={!isValid}
          onPress={run}
          style={styles.button}
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  notes: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 8 },
  note: { fontSize: 12, lineHeight: 17 },
  buttons: { flexDirection: 'row', gap: 10, marginTop: 20 },
  button: { flex: 1 },
});
