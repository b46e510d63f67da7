import { Store } from '@/state/Store';

/** Whether the system's picker for photos and videos lies over the app. */
export const isPickerOpen = new Store(false);
