import { KorvexLogo } from '@/shell/brand/KorvexLogo';
import { ScreenHeader, type ScreenHeaderProps } from '@/shell/controls/ScreenHeader';

/** The usual header with the logo at its end, for the `header` of a `Page`. */
export function GroupHeader(props: Omit<ScreenHeaderProps, 'end'>) {
  return <ScreenHeader {...props} end={<KorvexLogo size={28} />} />;
}
