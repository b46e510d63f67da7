export interface Palette {
  background: string;
  text: string;
  secondaryText: string;
  card: string;
  field: string;
  border: string;
  /** The brand colour, for fills. */
  primary: string;
  /** The brand colour for links, icons and small texts, which need more contrast on a dark page. */
  accent: string;
  /** A soft background behind them. */
  accentTint: string;
  /** Fills and icons of what deletes, reports or went wrong. */
  danger: string;
  dangerText: string;
  dangerTint: string;
  successText: string;
  successTint: string;
  warningText: string;
  warningTint: string;
  /** Texts and icons on a coloured fill, a picture or a video. */
  onFill: string;
  /** Darkens what lies behind a dialog, or behind a label on a picture. */
  scrim: string;
}

/* The colours that are the same in both themes, for style sheets. */
export const VESK_PRIMARY = '#6D28FF';
export const DANGER = '#E34D62';
/** Behind white text: dark enough for it in both themes. */
export const DANGER_FILL = '#A32636';
export const ON_FILL = '#FFFFFF';
export const SCRIM = 'rgba(0, 0, 0, 0.55)';
/** Behind videos and full-screen pictures. */
export const STAGE = '#000000';

const shared = { primary: VESK_PRIMARY, danger: DANGER, onFill: ON_FILL, scrim: SCRIM };

export const lightTheme: Palette = {
  ...shared,
  background: '#FFFFFF',
  text: '#000000',
  secondaryText: '#646B78',
  card: '#FFFFFF',
  field: '#F5F5F7',
  border: '#EAEAEA',
  accent: VESK_PRIMARY,
  accentTint: '#F3EDFF',
  dangerText: '#C42F47',
  dangerTint: '#FFF0F2',
  successText: '#0B7A4F',
  successTint: '#E8F8F0',
  warningText: '#92560A',
  warningTint: '#FFF5E0',
};

export const darkTheme: Palette = {
  ...shared,
  background: '#121212',
  text: '#FFFFFF',
  secondaryText: '#A1A1AA',
  card: '#121212',
  field: '#1E1E24',
  border: '#2A2A2A',
  accent: '#B79AFF',
  accentTint: '#251A3F',
  dangerText: '#FF8494',
  dangerTint: '#321C24',
  successText: '#5FDBA7',
  successTint: '#14291F',
  warningText: '#F7C266',
  warningTint: '#2E2412',
};
