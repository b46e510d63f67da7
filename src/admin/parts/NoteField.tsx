import { TextField, type TextFieldProps } from '@/shell/controls/TextField';

/** A field of several lines, whose label is its placeholder. */
export function NoteField(field: TextFieldProps) {
  return <TextField hideLabel multiline placeholder={field.label} maxLength={4000} {...field} />;
}

/** For an address or an id. Its label stands above, where it has room for a second line. */
export function LineField(field: TextFieldProps) {
  return <TextField maxLength={254} autoCapitalize="none" autoCorrect={false} {...field} />;
}
