import { SaveAlbumModule } from '../../app/NativeUtils/modules';

/** A browser downloads it by itself, also from hosts that let no page read it. */
export const savePhoto = async (uri: string) => SaveAlbumModule.saveImageToAlbum(uri);
