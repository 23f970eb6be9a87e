import { fileAt } from './localFiles';

function download(address: string, name: string) {
  const link = document.createElement('a');
  Object.assign(link, { href: address, download: name, target: '_blank' });
  link.click();
}

/** Hands a file to the browser's downloads. */
export function saveFile(file: Blob, name: string) {
  const address = URL.createObjectURL(file);
  download(address, name);
  setTimeout(() => URL.revokeObjectURL(address), 60_000); // once it has been written
}

const isElsewhere = (address: string) =>
  /^https?:/.test(address) && new URL(address).origin !== location.origin;

/** The same, by its address. One of another host is fetched: from there, browsers only show files. */
export async function saveFileAt(address: string, name: string) {
  const file = isElsewhere(address) && (await fileAt(fetch, address).catch(() => undefined));
  if (file) saveFile(file, name);
  else download(address, name);
}

const isAddress = (image: string) => /^(blob:|data:|https?:|\/api\/)/.test(image);

/** Takes a picture's address, or its content as Base64. */
export const saveImageToAlbum = (image: string) =>
  void saveFileAt(isAddress(image) ? image : `data:image/jpeg;base64,${image}`, '图片.jpg');
