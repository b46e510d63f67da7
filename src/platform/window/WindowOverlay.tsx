import { Fragment } from 'react';
import { FullWindowOverlay } from 'react-native-screens';

/** Renders above all pages, including iOS modal pages, which are native windows of their own. */
export const WindowOverlay = process.env.EXPO_OS === 'ios' ? FullWindowOverlay : Fragment;
