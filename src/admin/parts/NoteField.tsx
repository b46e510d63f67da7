import { TextField, type TextFieldProps } from '@/shell/controls/TextField';

/** A field of the review centre: its label is its placeholder. It has several lines, unless told otherwise. */
export function NoteField(field: TextFieldProps) {
  return <TextField hideLabel multiline placeholder={field.label} maxLength={4000} {...field} />;
}

/** The same in one line, for an address or an id. */
export function LineField(field: TextFieldProps) {
  return <NoteField multiline={false} maxLength={254} autoCapitalize="none" autoCorrect={false} {...field} />;
}
