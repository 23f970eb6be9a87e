/*
 * Edits the promise made to parents and the salesman who talks with them. The loaded setting goes
 * to `Guide`, which copies it into state for editing and keeps the original as `given`. On submit
 * the setting is fetched once more, and what was typed, what was given and what the server has now
 * are brought into one shape by `fieldsOf` and merged by `keepTheirs` before they are sent.
 */
import { useState } from 'react';
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { useModal } from '../../app/useModal';
import { getUserNameStr } from '../../common/CommonUtils/getUserNameStr';
import { HeaderButton } from '../../common/controls/HeaderButton';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { keepTheirs } from '../../common/form/keepTheirs';
import { LongText } from '../../common/form/LongText';
import { PickedRow } from '../../common/form/PickedRow';
import { Scroll } from '../../common/form/Scroll';
import { useSubmit } from '../../common/form/useSubmit';
import { LoadedPage } from '../../common/load/LoadedPage';
import { useLoad } from '../../common/load/useLoad';
import { SelectSalesmanModal } from '../../crm/SelectSalesmanModal';
import {
  getOrgMicroWebsiteTrialLessonAppointment,
  type TrialLessonAppointmentSetting,
  updateOrgMicroWebsiteTrialLessonAppointment,
} from './TrialWishApi';

/** What parents are promised for trying a lesson, and who talks with them then. */
export default function TrailLessonAppointmentUpdate() {
  const load = useLoad(getOrgMicroWebsiteTrialLessonAppointment, { again: false });
  return (
    <LoadedPage {...load}>
      {({ trial_lesson_appointment, show_lead_follower }) => (
        <Guide {...trial_lesson_appointment} hasFollower={show_lead_follower} />
      )}
    </LoadedPage>
  );
}

type Props = TrialLessonAppointmentSetting & { hasFollower?: boolean };

/**
 * Turns a setting into what the update takes: the salesman shrinks to an id, and a missing guide
 * becomes an empty text. A setting with guide "A" and salesman 7 gives `{ guide: 'A',
 * default_salesman_id: 7 }`. Without a salesman the key is left out altogether, not sent as
 * undefined.
 */
const fieldsOf = ({ guide = '', default_salesman: salesman }: TrialLessonAppointmentSetting) => ({
  guide,
  ...(salesman?.id && { default_salesman_id: salesman.id }),
});

/**
 * `hasFollower` is split off so that `given` holds the setting alone and can go to `fieldsOf` as
 * it is.
 */
function Guide({ hasFollower, ...given }: Props) {
  const goBack = useGoBack();
  const openModal = useModal();
  // Both states take their first value from the props when the form appears. Later props would not
  // reach the fields, but they would alter `given`, against which the changes are measured.
  const [guide, setGuide] = useState(given.guide ?? '');
  const [salesman, setSalesman] = useState(given.default_salesman);

  // If the fresh reply has no setting, `given` stands in for it, as if nothing had changed since.
  // A failure of the fetch or the update skips `goBack`, so what was typed stays on the page.
  const submit = useSubmit(async () => {
    const { trial_lesson_appointment: now = given } =
      await getOrgMicroWebsiteTrialLessonAppointment();
    const written = fieldsOf({ guide, default_salesman: salesman });
    // The order of the arguments matters: what is written here, what it started from, and what the
    // server has now.
    await updateOrgMicroWebsiteTrialLessonAppointment(
      keepTheirs(written, fieldsOf(given), fieldsOf(now)),
    );
    goBack();
  });
  // The picker starts from the present choice. Closing it without a result keeps that choice.
  async function choose() {
    const chosen = await openModal(SelectSalesmanModal, { selStudentSalesman: salesman });
    if (chosen) setSalesman(chosen);
  }

  return (
    <Page dropsTyped right={<HeaderButton title="提交" onPress={submit} />}>
      <Scroll>
        <FormNote>到店礼设置</FormNote>
        <LongText placeholder="比如赠送2课时+定制学习方案" value={guide} onChange={setGuide} />
        {hasFollower && (
          <>
            <FormNote>线索跟进规则</FormNote>
            <Rows>
              <PickedRow
                label="线索跟进人"
                placeholder="默认机构校长"
                value={salesman && getUserNameStr(salesman)}
                onPress={choose}
              />
            </Rows>
          </>
        )}
      </Scroll>
    </Page>
  );
}
