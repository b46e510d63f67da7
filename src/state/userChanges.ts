import { Store } from './Store';

/** Counts the changes of the user, for state in `platform/`, which can't import `onUserChange` from `services/`. */
export const userChanges = new Store(0);
