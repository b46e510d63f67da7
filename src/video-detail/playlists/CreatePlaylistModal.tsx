import { useEffect, useRef, useState } from 'react';
import { StyleSheet, type TextInputInstance, View } from 'react-native';
import { useKeyedText } from '@/i18n/useKeyedText';
import { PrimaryButton, SecondaryButton } from '@/shell/controls/Button';
import { TextField } from '@/shell/controls/TextField';
import { useWorking } from '@/shell/controls/useWorking';
import { OptionsHeader } from '@/shell/sheets/OptionsHeader';
import { Sheet } from '@/shell/sheets/Sheet';
import type { SheetState } from '@/shell/sheets/useSheet';
import { AppText } from '@/shell/text/AppText';
import { SHORTEST_NAME } from './playlists';

const LONGEST_NAME = 40;
/** A browser scrolls to a field that gets the focus: by then the sheet has come up. */
const FOCUS_AFTER = 350;

interface CreatePlaylistModalProps {
  sheet: SheetState;
  onCreate: (name: string) => Promise<void>;
}

export function CreatePlaylistModal({ sheet, onCreate }: CreatePlaylistModalProps) {
  const t = useKeyedText();
  const { working, run } = useWorking(onCreate);
  return (
    <Sheet sheet={sheet} label={t('create_playlist_title')} locked={working}>
      <NameForm working={working} onCreate={run} onCancel={() => sheet.close()} />
    </Sheet>
  );
}

interface NameFormProps {
  working: boolean;
  onCreate: (name: string) => void;
  onCancel: () => void;
}

/** Its own component, so that every opening starts with an empty field. */
function NameForm({ working, onCreate, onCancel }: NameFormProps) {
  const t = useKeyedText();
  const [name, setName] = useState('');
  const create = () => onCreate(name.trim());
  const field = useRef<TextInputInstance>(null);
  useEffect(() => {
    const timer = setTimeout(() => field.current?.focus(), FOCUS_AFTER);
    return () => clearTimeout(timer);
  }, []);
  const isValid = name.trim().length >= SHORTEST_NAME;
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
        onSubmitEditing={() => isValid && create()}
        placeholder={t('playlist_name_placeholder')}
      />
      <View style={styles.notes}>
        <AppText variant="caption" color="secondaryText">
          {t('playlist_name_helper')}
        </AppText>
        <AppText variant="caption" color="secondaryText">{`${name.length}/${LONGEST_NAME}`}</AppText>
      </View>
      <View style={styles.buttons}>
        <SecondaryButton title={t('cancel')} disabled={working} onPress={onCancel} style={styles.button} />
        <PrimaryButton
          title={t('create_playlist')}
          icon="add"
          busy={working}
          disabled={!isValid}
          onPress={create}
          style={styles.button}
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  notes: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 8 },
  buttons: { flexDirection: 'row', gap: 10, marginTop: 20 },
  button: { flex: 1 },
});
