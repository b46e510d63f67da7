import type * as Native from './imagePicker';

/** Enough for every place where pictures are shown, and far below what uploads may weigh. */
const LONGEST_SIDE = 1600;

export const pickImage: typeof Native.pickImage = async (wish) => {
  const file = await chooseFile();
  return file ? { uri: URL.createObjectURL(await cropped(file, wish)) } : 'cancelled';
};

function chooseFile(): Promise<File | null> {
  return new Promise((resolve) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = 'image/*';
    input.onchange = () => resolve(input.files?.[0] ?? null);
    input.oncancel = () => resolve(null);
    input.click();
  });
}

/** Browsers have no cropping dialog: the middle of the picture is kept. */
async function cropped(file: File, { aspect: [across, down], quality }: Native.ImageWish): Promise<Blob> {
  const image = await createImageBitmap(file);
  const width = Math.min(image.width, (image.height * across) / down);
  const height = (width * down) / across;
  const scale = Math.min(1, LONGEST_SIDE / Math.max(width, height));
  const canvas = new OffscreenCanvas(Math.round(width * scale), Math.round(height * scale));
  const context = canvas.getContext('2d');
  if (!context) throw new Error('IMAGE_NOT_READABLE');
  // What is see-through would turn black.
  context.fillStyle = '#FFFFFF';
  context.fillRect(0, 0, canvas.width, canvas.height);
  const left = (image.width - width) / 2;
  const top = (image.height - height) / 2;
  context.drawImage(image, left, top, width, height, 0, 0, canvas.width, canvas.height);
  image.close();
  return canvas.convertToBlob({ type: 'image/jpeg', quality });
}
