import { TextInput } from 'react-native';
import type * as Native from './sheetInput';

/** A browser reports no keyboard; it moves the page by itself. */
export const SheetInput: typeof Native.SheetInput = TextInput;
