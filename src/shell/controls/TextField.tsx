import { type ReactNode, type Ref, useContext, useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextInput,
  type TextInputProps,
  View,
  type ViewStyle,
} from 'react-native';
import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { DANGER, dangerText } from '@/shell/theme/danger';
import { useTheme } from '@/shell/theme/useTheme';
import { FieldInputContext } from './fieldInput';
import { Tap } from './Tap';

export interface TextFieldProps extends Omit<TextInputProps, 'style' | 'secureTextEntry'> {
  /** Stands above the field and is what screen readers say. */
  label: string;
  /** Only spoken, for fields that explain themselves by their placeholder. */
  hideLabel?: boolean;
  icon?: IconName;
  /** Hides what is typed, with a button that shows it. */
  password?: boolean;
  hint?: string;
  error?: string;
  /** At the right end, such as a button that clears the field. */
  end?: ReactNode;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<TextInput>;
}

export function TextField(props: TextFieldProps) {
  const { label, hideLabel, icon, password = false, hint, error, end, style, placeholder, multiline, ...input } = props;
  useUiLanguage();
  const { theme, isDark } = useTheme();
  const Input = useContext(FieldInputContext);
  const [focused, setFocused] = useState(false);
  const [shown, setShown] = useState(false);
  const note = error || hint;
  const borderColor = error ? DANGER : focused ? theme.primary : theme.border;
  return (
    <View style={style}>
      {!hideLabel && (
        <Text aria-hidden style={[styles.label, { color: theme.text }]}>
          {uiText(label)}
        </Text>
      )}
      <View style={[styles.row, multiline && styles.tall, { backgroundColor: theme.field, borderColor }]}>
        {icon && <Icon name={icon} size={19} color={theme.secondaryText} />}
        <Input
          placeholderTextColor={theme.secondaryText}
          selectionColor={theme.primary}
          keyboardAppearance={isDark ? 'dark' : 'light'}
          {...input}
          multiline={multiline}
          aria-label={uiText(label)}
          placeholder={placeholder && uiText(placeholder)}
          secureTextEntry={password && !shown}
          onFocus={(event) => {
            setFocused(true);
            input.onFocus?.(event);
          }}
          onBlur={(event) => {
            setFocused(false);
            input.onBlur?.(event);
          }}
          style={[styles.input, multiline && styles.multiline, { color: theme.text }]}
        />
        {password && (
          <Tap label={uiText(shown ? 'Ocultar contraseña' : 'Mostrar contraseña')} onPress={() => setShown(!shown)}>
            <Icon name={shown ? 'eye-off-outline' : 'eye-outline'} size={20} color={theme.secondaryText} />
          </Tap>
        )}
        {end}
      </View>
      {note ? (
        <Text
          role={error ? 'alert' : undefined}
          style={[styles.note, { color: error ? dangerText(isDark) : theme.secondaryText }]}
        >
          {uiText(note)}
        </Text>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  label: { marginBottom: 8, fontSize: 13, fontWeight: '600' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 52,
    paddingHorizontal: 14,
    borderRadius: 14,
    borderWidth: 1,
  },
  tall: { alignItems: 'flex-start', minHeight: 108, paddingVertical: 12 },
  // Safari zooms into fields with smaller letters. The border of the row shows the focus.
  input: { flex: 1, minWidth: 0, height: 50, padding: 0, fontSize: 16, outlineWidth: 0 },
  multiline: { height: 'auto', minHeight: 82, lineHeight: 22, textAlignVertical: 'top' },
  note: { marginTop: 6, fontSize: 12, lineHeight: 17 },
});
