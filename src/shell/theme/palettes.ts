export interface Palette {
  background: string;
  text: string;
  secondaryText: string;
  card: string;
  field: string;
  border: string;
  primary: string;
}

export const VESK_PRIMARY = '#6D28FF';

// Screens tell the palettes apart by these values: they are part of the interface.
export const lightTheme: Palette = {
  background: '#FFFFFF',
  text: '#000000',
  secondaryText: '#6B7280',
  card: '#FFFFFF',
  field: '#F5F5F7',
  border: '#EAEAEA',
  primary: VESK_PRIMARY,
};

export const darkTheme: Palette = {
  background: '#121212',
  text: '#FFFFFF',
  secondaryText: '#A1A1AA',
  card: '#121212',
  field: '#1E1E24',
  border: '#2A2A2A',
  primary: VESK_PRIMARY,
};
