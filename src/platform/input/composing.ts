import type { TextInputChangeEvent } from 'react-native';

/* An input method, such as one for Chinese, loses or doubles letters when the text that it composes is replaced. */

/** Whether the text that has changed may still be composed. Phones don't tell. */
export function mayBeComposing(_event: TextInputChangeEvent): boolean {
  return true;
}

/** Ends a composition, so that the field's text can be replaced. Only needed in browsers: phones end it for an alert. */
export function endComposing(): void {}
