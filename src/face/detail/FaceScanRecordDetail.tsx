/*
 * Shows one scan: its status, photo, student and time, then the lessons it is linked to, the
 * matching scan of the same day and a log. The loaded detail feeds both the drawing and
 * useScanActions, which also gets the reload and supplies the handlers for correcting a scan and
 * for lessons. Which parts appear depends on the scan's mode and status and on whether the detail
 * is read-only.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { color, layout, radius, space, text } from '../../app/look';
import { jumpPage } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Arrow } from '../../common/controls/Arrow';
import { Button } from '../../common/controls/Button';
import { Card } from '../../common/controls/Card';
import { Facts } from '../../common/controls/Facts';
import { MaybeButton } from '../../common/controls/MaybeButton';
import { Mist } from '../../common/controls/Mist';
import { NameLine } from '../../common/controls/NameLine';
import { StudentAvatarView } from '../../common/controls/StudentAvatarView';
import { Scroll } from '../../common/form/Scroll';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import { type FaceScanDetail, getFaceScanRecordDetail } from '../FaceRecognitionApi/scans';
import { type PairedScan, statusOf } from '../FaceScan';
import { LinkedLessons } from './LinkedLessons';
import { ScanLog } from './ScanLog';
import { useScanActions } from './useScanActions';

/**
 * Keyed by the tones that statusOf returns; a new tone there needs a pair here, or taking ink and
 * light from it would throw.
 */
const TONES = {
  blue: { ink: color.blue, light: color.mist },
  red: { ink: color.red, light: color.absentTint },
  grey: { ink: color.ink2, light: color.idleTint },
};

/** Whether the scan can count as a sign-in: in study care, only the way home does. */
const hasLessons = ({
  face_scan_record: scan,
  auto_lesson_sign,
  related_lessons,
}: FaceScanDetail) =>
  (auto_lesson_sign || !!related_lessons?.length || scan.mode === 'training') &&
  (scan.mode !== 'study_care' || scan.status === 'leave_school');

/** One scan of a student's face, and what follows from it. */
export default function FaceScanRecordDetail({
  face_scan_record_id,
}: {
  face_scan_record_id: number;
}) {
  const navigation = useNavigation();
  // Loads by the id given to the page.
  const loaded = useLoad((loading) => getFaceScanRecordDetail({ face_scan_record_id }, loading), {
    of: ['face_scan_record', 'student'],
  });
  // Undefined until the detail has arrived, which is why the lines below allow for a missing scan.
  const scan = loaded.data?.face_scan_record;
  // Called out here and not inside the Loaded callback, since hooks must run in the same order on
  // every render, also while there is no data yet.
  const actions = useScanActions(loaded.data, loaded.reload);
  // Before loading, the empty status is not in the table and gives an empty name with the grey
  // tone. A status that the table doesn't know ends the same way, and the heading is then left
  // out.
  const { name, tone } = statusOf(scan?.status ?? '');
  // ink colours the heading and light the mist behind the page. The mist waits for a scan and uses
  // the plain background until then, so grey doesn't flash up before a blue or red status.
  const { ink, light } = TONES[tone];

  return (
    <Page>
      <Mist light={scan ? light : color.bg} />
      <Loaded {...loaded}>
        {(detail) => {
          // This scan hides the outer one of the same name and is certain to be there. Examples
          // for the lesson part: in study_care an arrival has none, even with auto_lesson_sign on,
          // but shows its way home; a leave_school with auto_lesson_sign shows both lessons and
          // its arrival. In training the lessons appear whatever the status. In access_control
          // they need auto_lesson_sign or a lesson already linked.
          const { face_scan_record: scan, student, related_lessons = [], logs = [] } = detail;
          // Governs both the error text and the button for handling it, so a scan with another
          // status shows neither, even if it carries an error_msg. The button also needs a detail
          // that isn't read-only.
          const isWrong = scan.status === 'error';
          return (
            <Scroll>
              <View style={styles.top}>
                {!!name && (
                  <Text style={[text.loginTitle, { color: ink }]} role="heading">
                    {name}
                  </Text>
                )}
                {isWrong && !!scan.error_msg && <Text style={styles.error}>{scan.error_msg}</Text>}
              </View>
              <View style={styles.card}>
                <StudentAvatarView style={styles.photo} uri={scan.photo_image} />
                <View style={styles.texts}>
                  <MaybeButton
                    style={styles.within}
                    hitSlop={8}
                    onPress={
                      student.followed_by
                        ? undefined
                        : () => jumpPage(navigation, 'student_detail', { student_id: student.id })
                    }
                  >
                    <NameLine name={student.name} look={text.header}>
                      {!student.followed_by && <Arrow />}
                    </NameLine>
                  </MaybeButton>
                  {!!scan.create_time && <Text style={styles.time}>{momentOf(scan)}</Text>}
                  {!!scan.note && <Text style={[styles.note, styles.within]}>{scan.note}</Text>}
                  {isWrong && !detail.read_only && (
                    <View style={styles.handle}>
                      <Button title="处理" onPress={actions.handle} />
                    </View>
                  )}
                </View>
              </View>
              {hasLessons(detail) && (
                <LinkedLessons
                  lessons={related_lessons}
                  onPress={actions.openLesson}
                  onAdd={detail.read_only ? undefined : actions.link}
                />
              )}
              {scan.mode === 'study_care' && scan.status === 'arrival' && (
                <Pair title="对应离校" scan={detail.leave_record} />
              )}
              {scan.mode === 'study_care' && scan.status === 'leave_school' && (
                <Pair title="对应到校" scan={detail.arrival_record} />
              )}
              {logs.length > 0 && <ScanLog logs={logs} />}
            </Scroll>
          );
        }}
      </Loaded>
    </Page>
  );
}

/**
 * Serves the main scan and the paired one alike, as both have create_time. A time that is 0 or
 * missing is returned as it is, without being formatted. It stands below the component that uses
 * it, which works because it is first called on rendering.
 */
const momentOf = ({ create_time }: PairedScan) =>
  create_time && formatTime(create_time, 'YYYY-MM-DD HH:mm:ss');

/** The other scan of a day at school. */
function Pair({ title, scan = {} }: { title: string; scan?: PairedScan }) {
  // Has to come before the early return, so that the number of hooks stays the same whether or not
  // there is a paired scan.
  const navigation = useNavigation();
  // Renamed to the parameter that the page expects: pressing the card opens this same page for the
  // other scan.
  const { id: face_scan_record_id } = scan;
  // An empty pair, such as an arrival whose way home hasn't been scanned, draws no card.
  if (!face_scan_record_id) return null;
  return (
    <Card
      title={title}
      onPress={() => jumpPage(navigation, 'face_scan_record_detail', { face_scan_record_id })}
    >
      <Facts facts={{ 刷脸时间: momentOf(scan), 在校时长: scan.duration_desc }} />
    </Card>
  );
}

/**
 * Used for width and height, which keeps the photo square.
 */
const PHOTO = 104;

/**
 * The text column aligns its children to the left at their own width, so the handle row needs
 * alignSelf to fill it. Its automatic top margin pushes the button to the bottom of the column,
 * level with the photo's lower edge when the texts are short.
 */
const styles = StyleSheet.create({
  top: { paddingHorizontal: space.text, paddingBottom: 18, gap: 4 },
  error: { ...text.body, color: color.absent },
  card: { ...layout.card, padding: space.inside, gap: 16, flexDirection: 'row' },
  photo: {
    width: PHOTO,
    height: PHOTO,
    borderRadius: radius.picture,
    backgroundColor: color.nobody,
  },
  texts: { flex: 1, alignItems: 'flex-start' },
  within: { maxWidth: '100%' },
  time: { ...text.body, marginTop: 2, color: color.ink2 },
  note: { ...text.body, marginTop: 8 },
  handle: { alignSelf: 'stretch', marginTop: 'auto', paddingTop: 10 },
});
