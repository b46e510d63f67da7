import { StyleSheet, View } from 'react-native';
import { normalizedUsername } from '@/accounts/profile-creation/username';
import { uiText } from '@/i18n/uiText';
import { useKeyedText } from '@/i18n/useKeyedText';
import { TextField, type TextFieldProps } from '@/shell/controls/TextField';
import { AppText } from '@/shell/text/AppText';
import { LIMITS, type ProfileTexts } from './profileTexts';
import type { ProfileEditor } from './useEditProfile';

export function ProfileFields({ editor }: { editor: ProfileEditor }) {
  const t = useKeyedText();
  const { changesLeft, isBusy } = editor;
  return (
    <>
      <ProfileField editor={editor} field="name" icon="person-outline" placeholder={t('name')} editable={!isBusy} />
      <ProfileField
        editor={editor}
        field="username"
        icon="at"
        placeholder={t('username_placeholder')}
        tidy={normalizedUsername}
        autoCapitalize="none"
        autoCorrect={false}
        editable={!isBusy && changesLeft > 0}
        hint={
          changesLeft > 0
            ? uiText('Cambios de @usuario disponibles: {{value0}} de 5', { value0: changesLeft })
            : 'Ya utilizaste tus 5 cambios de @usuario.'
        }
      />
      <ProfileField editor={editor} field="bio" placeholder={t('bio_placeholder')} multiline />
    </>
  );
}

interface ProfileFieldProps extends Omit<TextFieldProps, 'label'> {
  editor: ProfileEditor;
  /** Also the key of its label. */
  field: keyof ProfileTexts;
}

function ProfileField({ editor, field, ...input }: ProfileFieldProps) {
  const t = useKeyedText();
  const value = editor.texts[field];
  const { length } = editor.edited[field];
  return (
    <View>
      <TextField
        {...input}
        label={t(field)}
        value={value}
        onChangeText={(text) => editor.type(field, text)}
        // A phone's input would cut a stored text that is longer than the limit. Signs that drop out don't count.
        maxLength={Math.max(LIMITS[field], editor.stored[field].length) + value.length - length}
      />
      <AppText variant="caption" color="secondaryText" style={styles.counter}>
        {`${length}/${LIMITS[field]}`}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({ counter: { position: 'absolute', top: 0, right: 0 } });
