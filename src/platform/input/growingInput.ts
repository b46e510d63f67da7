import type { RefObject } from 'react';
import type { TextInputInstance } from 'react-native';

type UseGrowingInput = (input: RefObject<TextInputInstance | null>) => object | undefined;

/** Lets a multi-line input grow with its text, by the style that it returns. Phones do that by themselves. */
export const useGrowingInput: UseGrowingInput = () => undefined;
