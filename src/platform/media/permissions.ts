import { Linking } from 'react-native';

export interface Permission {
  /** Doesn't ask the user. */
  isGranted(): Promise<boolean>;
  /** Once the system no longer asks, only its settings can grant it: `insist` opens them. */
  ask(options?: { insist: boolean }): Promise<boolean>;
}

type Status = () => Promise<{ granted: boolean; canAskAgain: boolean }>;

/** A permission of a phone, from the two functions that its library has for it. */
export function phonePermission(read: Status, request: Status): Permission {
  return {
    isGranted: async () => (await read()).granted,
    async ask(options) {
      const { granted, canAskAgain } = await read();
      if (granted) return true;
      if (canAskAgain) return (await request()).granted;
      if (options?.insist) await Linking.openSettings();
      return false;
    },
  };
}
