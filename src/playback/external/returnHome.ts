import { router } from 'expo-router';
import { preserveHomeOnReturn } from '@/services/content/homeReturn';

/** Leaves the watch screen for the tabs, where the feed is as the user left it. */
export function returnHome(): void {
  preserveHomeOnReturn();
  router.dismissTo('/(tabs)');
}
