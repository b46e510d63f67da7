import { type ComponentType, createContext } from 'react';
import { TextInput, type TextInputProps } from 'react-native';

/** What text fields type into. A sheet puts an input here that moves the sheet above the keyboard. */
export const FieldInputContext = createContext<ComponentType<TextInputProps>>(TextInput);
