import type { TextInputProps } from 'react-native';

/**
 * Properties of a multi-line input in which Enter sends the text, and Shift and Enter begin a new line. Only where the
 * main pointer is a mouse: the Enter key of an on-screen keyboard always begins a new line. `send` is undefined while
 * nothing can be sent.
 */
export function sendOnEnter(_send: (() => unknown) | undefined): Pick<TextInputProps, 'onKeyPress'> {
  return {};
}
