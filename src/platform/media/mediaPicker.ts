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

/** Several pictures, in the order in which the user chose them. */
export async function pickImages({ most, quality }: { most: number; quality: number }): Promise<string[] | 'refused'> {
  const { granted } = await requestMediaLibraryPermissionsAsync();
  if (!granted) return 'refused';
  const { assets } = await launchImageLibraryAsync({
    mediaTypes: ['images'],
    allowsMultipleSelection: true,
    orderedSelection: true,
    selectionLimit: most,
    quality,
    preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
  });
  return (assets ?? []).map(({ uri }) => uri).slice(0, most);
}

export interface PickedMedia {
  uri: string;
  type: 'image' | 'video';
}

/** A picture or a video. Gives null when the user chose none. */
export async function pickMedia(): Promise<PickedMedia | 'refused' | null> {
  const { granted } = await requestMediaLibraryPermissionsAsync();
  if (!granted) return 'refused';
  const { assets } = await launchImageLibraryAsync({ mediaTypes: ['images', 'videos'], quality: 0.85 });
  const picked = assets?.[0];
  return picked ? { uri: picked.uri, type: picked.type === 'video' ? 'video' : 'image' } : null;
}

/** The address of a JPEG copy of a local picture, at this width. */
export async function scaledPhoto(address: string, width: number): Promise<string> {
  const image = await ImageManipulator.manipulate(address).resize({ width }).renderAsync();
  return (await image.saveAsync({ format: SaveFormat.JPEG, compress: 0.85 })).uri;
}
