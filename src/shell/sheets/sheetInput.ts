import { BottomSheetTextInput } from '@gorhom/bottom-sheet';
import type { ComponentType } from 'react';
import type { TextInputProps } from 'react-native';

/** Lets the sheet rise above the keyboard. */
export const SheetInput: ComponentType<TextInputProps> = BottomSheetTextInput;
