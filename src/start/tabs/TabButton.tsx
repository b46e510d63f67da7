import Bell from 'lucide-react-native/icons/bell';
import House from 'lucide-react-native/icons/house';
import UserRound from 'lucide-react-native/icons/user-round';
import UsersRound from 'lucide-react-native/icons/users-round';
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { NATIVE_DRIVER } from '@/platform/window/nativeDriver';
import { Tap } from '@/shell/controls/Tap';

const ICONS = { home: House, users: UsersRound, bell: Bell, user: UserRound };

const SPRING = { damping: 18, stiffness: 240, mass: 0.65, useNativeDriver: NATIVE_DRIVER };

export type TabIcon = keyof typeof ICONS;

interface Props {
  icon: TabIcon;
  label: string;
  color: string;
  focused?: boolean;
  onPress: () => void;
  /** Lies over the slot and takes no touches. */
  badge?: ReactNode;
  /** The badge's text. */
  shows?: string;
}

export function TabButton({ icon, label, color, focused = false, onPress, badge, shows }: Props) {
  const Glyph = ICONS[icon];
  const [scale] = useState(() => new Animated.Value(1));
  useEffect(() => {
    Animated.spring(scale, { toValue: focused ? 1.04 : 1, ...SPRING }).start();
  }, [focused, scale]);

  return (
    <Tap
      role="tab"
      label={label}
      shows={shows}
      aria-selected={focused}
      onPress={onPress}
      style={styles.slot}
      pressedStyle={styles.pressed}
    >
      <Animated.View style={[styles.iconBox, { transform: [{ scale }] }]}>
        <Glyph size={23} strokeWidth={1.8} color={color} fill={icon === 'home' && focused ? color : 'none'} />
      </Animated.View>
      {focused && <View style={styles.dot} />}
      {badge}
    </Tap>
  );
}

const styles = StyleSheet.create({
  slot: { flex: 1, height: '100%', alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
  iconBox: { width: 34, height: 30, alignItems: 'center', justifyContent: 'center' },
  dot: { position: 'absolute', bottom: 7, width: 4, height: 4, borderRadius: 2, backgroundColor: '#8D5BF5' },
});
