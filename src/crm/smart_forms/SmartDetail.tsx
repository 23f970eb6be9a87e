/*
 * Loads one form and draws its title, counts, description and facts, with a menu and bottom
 * buttons as the server allows them. A single useLoad feeds everything: its refreshing and pull go
 * to the scroll view, the rest to Loaded and to useSmartFormActions, which supplies the handlers
 * for the menu, the preview and the code. The form and its counts arrive in one answer and are
 * taken apart when drawn.
 */
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import { StyleSheet } from 'react-native';
import { IconButton } from '../../app/IconButton';
import { text } from '../../app/look';
import { Page } from '../../app/Page';
import { stopAudio } from '../../app/SoundManager';
import { Text } from '../../app/Text';
import { AttachmentsView } from '../../common/attachments/AttachmentsView';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { Card } from '../../common/controls/Card';
import { Facts } from '../../common/controls/Facts';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { getSmartFormDetail } from '../CrmApi/smartForms';
import { CollectedCard } from './CollectedCard';
import { useSmartFormActions } from './useSmartFormActions';

/** One form: how much it has collected, what it asks for, and the ways to parents. */
export default function SmartDetail({ smart_form_id = 0 }: { smart_form_id?: number }) {
  // The two names taken out here serve pulling to refresh. What remains in detail is shared by the
  // actions and by Loaded, so both work on the same data.
  const { refreshing, pull, ...detail } = useLoad(
    (loading) => {
      // Runs before each request, a refresh included, so that a recording from the attachments
      // doesn't play on while the page is loaded again.
      stopAudio();
      return getSmartFormDetail({ smart_form_id }, loading);
    },
    { of: 'smart_form.id' },
  );
  const actions = useSmartFormActions(smart_form_id, detail);

  // The menu button needs a list with at least one entry, so it's absent while nothing is loaded.
  // The bottom bar likewise appears only if the server names a button. Whatever is left of the
  // answer after the form and view_config goes to CollectedCard as its counts. The card with
  // description and attachments is left out when the form has neither.
  return (
    <Page
      right={
        !!detail.data?.view_config?.menu?.length && (
          <IconButton icon={Ellipsis} label="更多" onPress={actions.openMenu} />
        )
      }
    >
      <Loaded {...detail}>
        {({ smart_form: form, view_config: { buttons = [] } = {}, ...collected }) => (
          <>
            <Scroll refreshing={refreshing} pull={pull}>
              <Text style={styles.title}>{form.title}</Text>
              <CollectedCard form={form} collected={collected} />
              {(!!form.description || !!form.attachments?.length) && (
                <Card>
                  {!!form.description && <Text style={text.tab}>{form.description}</Text>}
                  <AttachmentsView
                    style={!!form.description && styles.attachments}
                    attachments={form.attachments}
                    playAudioKey={`activitieId:${form.id}`}
                  />
                </Card>
              )}
              <Card>
                <Facts
                  facts={{
                    自动加标签: form.default_tag,
                    收集的信息: form.field_desc,
                    线索分配给: form.default_salesman?.name,
                    创建时间:
                      form.create_time && formatTime(form.create_time, 'YYYY-MM-DD HH:mm:ss'),
                    创建人: form.create_user?.name,
                  }}
                />
              </Card>
            </Scroll>
            {buttons.length > 0 && (
              <BottomBar>
                {buttons.includes('preview') && (
                  <Button kind="secondary" title="预览" onPress={actions.preview} />
                )}
                {buttons.includes('qr_code') && (
                  <Button title="展示二维码" onPress={actions.showCode} />
                )}
              </BottomBar>
            )}
          </>
        )}
      </Loaded>
    </Page>
  );
}

/**
 * The margin above the attachments is used only when a description stands before them.
 */
const styles = StyleSheet.create({
  title: { ...text.title, paddingHorizontal: 32, paddingBottom: 12 },
  attachments: { marginTop: 12 },
});
