import { useLayoutEffect } from 'react';
import type * as Native from './growingInput';

type UseGrowingInput = typeof Native.useGrowingInput;

const GROWING: object = { fieldSizing: 'content' };

const useFittedHeight: UseGrowingInput = (input) => {
  useLayoutEffect(() => {
    const field: unknown = input.current;
    if (field instanceof HTMLElement) fitToText(field);
  });
  return undefined;
};

function fitToText(field: HTMLElement) {
  // Keep the height of what is around: a list above would lose its place at its end.
  const line = field.parentElement ?? field;
  line.style.height = `${line.offsetHeight}px`;
  // Without a height of its own, the field tells how much its text needs.
  field.style.height = '0';
  field.style.height = `${field.scrollHeight + field.offsetHeight - field.clientHeight}px`;
  line.style.height = '';
}

/** Safari lacks the style. */
export const useGrowingInput: UseGrowingInput = CSS.supports('field-sizing', 'content')
  ? () => GROWING
  : useFittedHeight;
