/*
 * Shows the poster, waits until its pictures are loaded, and then offers to share it to WeChat as
 * an image. The state rules the page: loading draws the poster alone, ready adds the button, and
 * failed replaces everything with a retry. NoticePoster moves it on through onReady and onError,
 * so capture can't start from the button before the pictures are there.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Failure } from '../../app/Failure';
import { toast } from '../../app/NativeUtils/feedback';
import { copyText } from '../../app/NativeUtils/files';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { requestAlbum } from '../../common/CommonUtils/requestPermissionAlert';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { Scroll } from '../../common/form/Scroll';
import { useOneAtATime } from '../../common/form/useOneAtATime';
import { useCapture } from '../../common/share/useCapture';
import { getOrgPasteboardContent } from '../../org/OrgApi/pasteboard';
import { useShareTarget } from '../../org/useShareTarget';
import { NoticePoster } from './NoticePoster';
import { PasteHint } from './PasteHint';

interface Props {
  /** The picture of the org's official account, and its code. */
  head_img?: string;
  qrcode_url?: string;
}

const INVITATION =
  '在教育的路上,我校一直秉承着专心教学,用心服务的宗旨。为方便家长们实时了解孩子上课情况，提升我校教学服务能力,我校特引进“Tovrel”家校服务系统。扫描下图二维码绑定学员账号,即可时掌握孩子课堂情况,享受我校优质家校服务🌹';

/** The poster by which parents follow the school's official account, and have its notices from then on. */
export default function WechatNoticeShare({ head_img = '', qrcode_url = '' }: Props) {
  const openModal = useModal();
  const chooseTarget = useShareTarget(['wx_friend', 'wx_timeline']);
  // The ref sits on the view around the poster, which is collapsable={false} because Android may
  // otherwise drop a view that only lays out, leaving nothing to capture.
  const { ref, capture } = useCapture();
  const [state, setState] = useState<'loading' | 'ready' | 'failed'>('loading');

  // Each step can end the share: no album permission, no target, no image, or a hint that was not
  // confirmed.
  const share = useOneAtATime(async () => {
    if (!(await requestAlbum())) return;
    const chosen = await chooseTarget();
    if (!chosen) return;
    const image = await capture().catch(() => toast('截图出错'));
    if (!image) return;
    if (chosen.target === 'wx_timeline') {
      if (!(await openModal(PasteHint))) return;
      // The text is copied before shareImage, because the user pastes it once WeChat has opened.
      // An absent or empty text from the org gives way to INVITATION.
      const { pasteboard_content } = await getOrgPasteboardContent({ refer_type: 'wechat_mass' });
      copyText(pasteboard_content?.content || INVITATION);
    }
    chosen.shareImage(image);
  });

  // Failing takes the poster off the page, and a retry mounts it anew. That matters, because only
  // a new mount starts with a full set of missing pictures.
  if (state === 'failed') {
    return (
      <Page>
        <Failure text="图片加载失败" onRetry={() => setState('loading')} />
      </Page>
    );
  }
  return (
    <Page>
      <Scroll>
        <View ref={ref} style={styles.poster} collapsable={false}>
          <NoticePoster
            head_img={head_img}
            qrcode_url={qrcode_url}
            onReady={() => setState('ready')}
            onError={() => setState('failed')}
          />
        </View>
      </Scroll>
      {state === 'ready' && (
        <BottomBar>
          <Button title="分享" onPress={share} />
        </BottomBar>
      )}
    </Page>
  );
}

const styles = StyleSheet.create({ poster: { alignSelf: 'center' } });
