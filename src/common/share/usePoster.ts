import { useEffect } from 'react';
import { toast } from '../../app/NativeUtils/feedback';
import { useStable } from '../../app/useStable';
import { useCapture } from './useCapture';

/**
 * For a view that is opened like a modal, but drawn out of sight, to be shared as a picture. It answers
 * with the picture, once its code has come if it has one, or with nothing after telling why.
 */
export function usePoster(close: (image?: string) => void, qrCode?: string) {
  const { ref, capture } = useCapture();
  const fail = () => {
    toast('获取二维码错误');
    close();
  };
  const finish = useStable(() => void capture().then(close, fail));
  useEffect(() => {
    if (!qrCode) finish();
  }, [qrCode, finish]);
  return {
    ref,
    /** For the picture of the code, whose content is the Base64 text of a JPEG. */
    code: qrCode
      ? { source: { uri: `data:image/jpeg;base64,${qrCode}` }, onLoad: finish, onError: fail }
      : undefined,
  };
}
