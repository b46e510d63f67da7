import { uiText } from '@/i18n/uiText';
import { useUiLanguage } from '@/i18n/useUiLanguage';
import { Icon } from '../icons/Icon';
import { useTheme } from '../theme/useTheme';
import { Tap } from './Tap';
import { TextField, type TextFieldProps } from './TextField';

interface SearchFieldProps extends Omit<TextFieldProps, 'value' | 'onChangeText' | 'end'> {
  value: string;
  onChangeText: (text: string) => void;
  /** The spoken label of the clear button. */
  clearLabel?: string;
  /** Replaces what that button does. */
  onClear?: () => void;
}

/** A search box. Its label is its placeholder, unless it is given another. */
export function SearchField({ clearLabel = 'Borrar búsqueda', onClear, ...field }: SearchFieldProps) {
  useUiLanguage();
  const { theme } = useTheme();
  const clear = (
    <Tap label={uiText(clearLabel)} onPress={onClear ?? (() => field.onChangeText(''))}>
      <Icon name="close-circle" size={19} color={theme.secondaryText} />
    </Tap>
  );
  return (
    <TextField
      hideLabel
      compact
      icon="search-outline"
      placeholder={field.label}
      returnKeyType="search"
      autoCapitalize="none"
      autoCorrect={false}
      {...field}
      end={field.value !== '' && clear}
    />
  );
}
