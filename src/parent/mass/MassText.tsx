/*
 * Presets the shared note field for mass messages, with pictures, videos and audio.
 */
import type { ComponentProps } from 'react';
import { PicturedNote } from '../../common/form/PicturedNote';

/**
 * Callers can't set the placeholder, but since input is spread last, they can override the other
 * presets.
 */
type Props = Omit<ComponentProps<typeof PicturedNote>, 'placeholder'>;

/** What parents are told. */
export const MassText = (input: Props) => (
  <PicturedNote
    placeholder="输入群发内容"
    supportSelectTypes={['image', 'video', 'audio']}
    is_mount_picture
    {...input}
  />
);
