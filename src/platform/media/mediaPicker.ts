import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';
import {
  launchImageLibraryAsync,
  requestMediaLibraryPermissionsAsync,
  UIImagePickerPreferredAssetRepresentationMode,
} from 'expo-image-picker';
import { LONGEST_SIDE } from './pictureSize';

export interface ImageWish {
  /** Width to height of the part that is kept. */
  aspect: [number, number];
  /** From 0 to 1. */
  quality: number;
}

/** The address of a local file, or why there is none. */
export type PickedImage = { uri: string } | 'cancelled' | 'refused';

export interface PickedVideo {
  uri: string;
  fileName?: string;
  /** Such as "video/mp4", where the device tells. */
  type?: string;
  /** In milliseconds, where the device tells. */
  duration?: number;
}

export interface PickedImageFile {
  uri: string;
  /** Each only where the device tells. */
  name?: string;
  type?: string;
  size?: number;
}

/** A picture as its file is, so that a GIF keeps moving. Gives null when the person chose none. */
export async function pickImageFile(): Promise<PickedImageFile | null> {
  const { assets } = await launchImageLibraryAsync({
    mediaTypes: ['images'],
    quality: 1,
    preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
  });
  const image = assets?.[0];
  return image
    ? { uri: image.uri, name: image.fileName ?? undefined, type: image.mimeType, size: image.fileSize }
    : null;
}

/** Lets the user choose and crop a picture. */
export async function pickImage({ aspect, quality }: ImageWish): Promise<PickedImage> {
  const { granted } = await requestMediaLibraryPermissionsAsync();
  if (!granted) return 'refused';
  const { assets } = await launchImageLibraryAsync({ mediaTypes: ['images'], allowsEditing: true, aspect, quality });
  const uri = assets?.[0]?.uri;
  return uri ? { uri } : 'cancelled';
}

/** A whole picture as a JPEG of moderate size. Gives null when the person chose none. */
export async function pickWholeImage(): Promise<string | null> {
  const { assets } = await launchImageLibraryAsync({ mediaTypes: ['images'], quality: 1 });
  const picked = assets?.[0];
  if (!picked) return null;
  const image = ImageManipulator.manipulate(picked.uri);
  if (Math.max(picked.width, picked.height) > LONGEST_SIDE) {
    image.resize(picked.width > picked.height ? { width: LONGEST_SIDE } : { height: LONGEST_SIDE });
  }
  const { uri } = await (await image.renderAsync()).saveAsync({ format: SaveFormat.JPEG, compress: 0.85 });
  return uri;
}

/** Gives null when the person chose none. */
export async function pickVideo(): Promise<PickedVideo | null> {
  const { assets } = await launchImageLibraryAsync({ mediaTypes: ['videos'], quality: 1 });
  const video = assets?.[0];
  if (!video) return null;
  const { uri, fileName, mimeType, duration } = video;
  return { uri, fileName: fileName ?? undefined, type: mimeType, duration: duration ?? undefined };
}
