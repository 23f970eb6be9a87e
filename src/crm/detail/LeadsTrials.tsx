/*
 * Lists the trial lessons from a lead's present talks, with a link to the earlier ones beside the
 * title. A tap hands the whole trial to `open`, so the caller decides what can be done with it.
 */
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { layout, space } from '../../app/look';
import { CheckDisc } from '../../common/controls/CheckDisc';
import { AbsenceTag } from '../../lessons/AbsenceTag';
import type { LeadsDetailInfo, LeadsTrial } from '../LeadsDetailInfo';
import { TrialFacts } from '../trials/TrialFacts';
import { EarlierLink } from './EarlierLink';
import { Section } from './Section';

interface Props {
  detail: LeadsDetailInfo;
  open: (trial: LeadsTrial) => void;
}

/** The lessons that a lead tries. */
export const LeadsTrials = ({ detail, open }: Props) => (
  <Section
    title="试听安排"
    right={
      <EarlierLink
        leads_id={detail.leads.id}
        type="trial_lessons"
        count={detail.history_pipeline_trial_lessons_count}
      />
    }
  >
    {detail.current_pipeline_trial_lessons?.map((trial) => (
      <CustomButton key={trial.id} style={styles.trial} onPress={() => open(trial)}>
        <Trial {...trial} />
        <View style={styles.hairline} />
      </CustomButton>
    ))}
  </Section>
);

/**
 * `class` is a reserved word, so it is taken out under another name and put back for TrialFacts,
 * which also gets the classroom lifted out of the class. The disc needs `signed` and no tag: a
 * signed trial with a tag goes without it, and so does a trial without `sign`.
 */
function Trial({ sign = {}, class: of, ...trial }: LeadsTrial) {
  const { signed, tag } = sign;
  return (
    <>
      <TrialFacts trial={{ ...trial, class: of, classroom: of?.classroom }} />
      <AbsenceTag tag={tag} />
      {signed && !tag && <CheckDisc on />}
    </>
  );
}

const styles = StyleSheet.create({
  trial: { padding: space.inside, paddingVertical: 16, gap: 12, flexDirection: 'row' },
  hairline: { ...layout.underRow, left: space.inside, right: space.inside },
});
