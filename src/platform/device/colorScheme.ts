import { useColorScheme } from 'react-native';

/** The device's colour scheme, followed live; "light" when the device reports none. */
export function useDeviceColorScheme(): 'light' | 'dark' {
  return useColorScheme() === 'dark' ? 'dark' : 'light';
}
