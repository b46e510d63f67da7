/*
 * Provides the layout that the frame, badge and loot box sections share: a heading with the
 * balance beside it, and a row of cards with picture, name, price and button. `ShopSection` places
 * the cards it gets as children, and `ShopCard` is made to stand in that row, whose width the
 * cards divide evenly. Neither knows what is sold; texts, state and actions come in as props.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/shell/icons/Icon';
import type { IconName } from '@/shell/icons/iconFont';
import { AppText } from '@/shell/text/AppText';
import { FittedText } from '@/shell/text/FittedText';
import { useTheme } from '@/shell/theme/useTheme';
import { Card } from '../kit/Card';
import { CardButton, type CardButtonProps } from '../kit/CardButton';
import { CoinAmount } from '../kit/CoinAmount';
import { SectionHeading } from '../kit/SectionHeading';

interface ShopSectionProps {
  icon: IconName;
  title: string;
  subtitle: string;
  /**
   * The user's balance, not a price.
   */
  coins: number;
  /** After the balance. */
  balanceIcon?: IconName;
  /** The cards, which share one row. */
  children: ReactNode;
}

export function ShopSection({ icon, title, subtitle, coins, balanceIcon, children }: ShopSectionProps) {
  const { theme } = useTheme();
  return (
    <View style={styles.section}>
      <SectionHeading title={title} subtitle={subtitle} icon={<Icon name={icon} size={18} color={theme.accent} />}>
        <View style={styles.balance}>
          <CoinAmount amount={coins} coinSize={16} color="accent" />
          {balanceIcon && <Icon name={balanceIcon} size={13} color={theme.accent} />}
        </View>
      </SectionHeading>
      <View style={styles.cards}>{children}</View>
    </View>
  );
}

interface ShopCardProps {
  /** Shown as it is. */
  name: string;
  /** A phrase under the name. */
  rarity?: string;
  /**
   * In coins, and for display only: what is charged depends on the handler in `button`.
   */
  price: number;
  /** The colour that shines behind the picture: "#rrggbb". */
  shine: string;
  /**
   * Text, tone and action, chosen by the section. The card adds its own name as the subject.
   */
  button: CardButtonProps;
  /** The picture. */
  children: ReactNode;
}

/**
 * The gradient behind the picture is made by appending alpha digits to `shine`: "#38B0FF" runs
 * from "#38B0FF48", about 28% opaque, to the fully transparent "#38B0FF00". A named or three-digit
 * colour would not give a valid value this way.
 */
export function ShopCard({ name, rarity, price, shine, button, children }: ShopCardProps) {
  const { theme } = useTheme();
  return (
    <Card style={styles.card}>
      <LinearGradient colors={[`${shine}48`, `${shine}00`]} style={styles.stage}>
        {children}
      </LinearGradient>
      <View style={styles.names}>
        <FittedText variant="caption" weight="bold" centered>
          {name}
        </FittedText>
        {rarity && <AppText variant="tiny" weight="bold" color="accent" phrase={rarity} centered />}
      </View>
      <View style={styles.offer}>
        <CoinAmount amount={price} variant="caption" style={[styles.price, { backgroundColor: theme.warningTint }]} />
        <CardButton subject={name} {...button} />
      </View>
    </Card>
  );
}

/**
 * `names` grows into the spare height of its card. That keeps the prices and buttons of a row
 * level with each other, even if one name takes more room.
 */
const styles = StyleSheet.create({
  section: { gap: 10 },
  balance: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  cards: { flexDirection: 'row', gap: 6 },
  card: { flex: 1, borderRadius: 18 },
  stage: { alignItems: 'center', gap: 6, paddingTop: 10, paddingBottom: 4, borderRadius: 17 },
  names: { flexGrow: 1, paddingHorizontal: 2 },
  offer: { gap: 6, padding: 6 },
  price: { paddingVertical: 4, borderRadius: 10 },
});
