import { SaveAlbumModule } from '../../app/NativeUtils/modules';

/** The shell of a browser fetches it by itself. */
export const savePhoto = async (uri: string) => SaveAlbumModule.saveImageToAlbum(uri);
