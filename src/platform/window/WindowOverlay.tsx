import { Fragment } from 'react';
import { FullWindowOverlay } from 'react-native-screens';

/** Lies above all pages. On iPhones some of them are windows of their own, which nothing else of the app can cover. */
export const WindowOverlay = process.env.EXPO_OS === 'ios' ? FullWindowOverlay : Fragment;
