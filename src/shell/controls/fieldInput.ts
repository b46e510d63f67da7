import { type ComponentType, createContext } from 'react';
import { TextInput, type TextInputProps } from 'react-native';

/** The input component of `TextField`. A sheet provides one that lifts the sheet above the keyboard. */
export const FieldInputContext = createContext<ComponentType<TextInputProps>>(TextInput);
