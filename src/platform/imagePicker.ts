import { launchImageLibraryAsync, requestMediaLibraryPermissionsAsync } from 'expo-image-picker';

export interface ImageWish {
  /** Width to height of the part that is kept. */
  aspect: [number, number];
  /** From 0 to 1. */
  quality: number;
}

/** The address of a local file, or why there is none. */
export type PickedImage = { uri: string } | 'cancelled' | 'refused';

export async function pickImage({ aspect, quality }: ImageWish): Promise<PickedImage> {
  const { granted } = await requestMediaLibraryPermissionsAsync();
  if (!granted) return 'refused';
  const { assets } = await launchImageLibraryAsync({ mediaTypes: ['images'], allowsEditing: true, aspect, quality });
  const uri = assets?.[0]?.uri;
  return uri ? { uri } : 'cancelled';
}
