/**
 * Takes the place of react-native-web's `useHover`: `metro.config.cjs` puts it there. The app looks the same under a
 * resting mouse, and every control that a list moves through it would be rendered twice for nothing.
 */
export default function useNoHover(): void {}
