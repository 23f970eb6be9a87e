/** Hands a file to the browser's downloads. */
export function saveFile(address: string, name: string) {
  const link = document.createElement('a');
  Object.assign(link, { href: address, download: name });
  link.click();
}

const isAddress = (image: string) => /^(blob:|data:|https?:|\/api\/)/.test(image);

/** Takes a picture's address, or its content as Base64. */
export const saveImageToAlbum = (image: string) =>
  saveFile(isAddress(image) ? image : `data:image/jpeg;base64,${image}`, '图片.jpg');
