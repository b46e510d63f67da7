import coin from '@assets/rewards/badges/coins.png';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useKeyedText } from '@/i18n/useKeyedText';
import { Picture } from '@/shell/media/Picture';
import { AppText, type AppTextProps } from '@/shell/text/AppText';
import { formatCoins } from '../formatCoins';

interface CoinAmountProps extends Pick<AppTextProps, 'variant' | 'color'> {
  amount: number;
  /** Stands before the number. */
  sign?: '+';
  coinSize?: number;
  style?: StyleProp<ViewStyle>;
}

/** A price, a reward or a balance: the coin and its number. */
export function CoinAmount({ amount, sign, coinSize = 18, variant = 'note', color, style }: CoinAmountProps) {
  const t = useKeyedText();
  return (
    <View accessible style={[styles.row, style]}>
      <Picture source={coin} alt={t('coins')} style={{ width: coinSize, height: coinSize }} />
      <AppText variant={variant} weight="heavy" color={color}>
        {sign}
        {formatCoins(amount)}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 3 },
});
