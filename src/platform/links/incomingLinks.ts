import { Linking } from 'react-native';

/** Calls back with the address that opened the app, if there was one, and with each that reaches it later. */
export function onIncomingLink(listener: (address: string) => void): void {
  Linking.addEventListener('url', ({ url }) => listener(url));
  Linking.getInitialURL().then(
    (address) => {
      if (address) listener(address);
    },
    () => undefined,
  );
}
