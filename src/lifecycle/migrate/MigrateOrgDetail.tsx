/*
 * Carries out a student's move to another campus. The server first tells whether the move is
 * possible and what would go along, and its answer decides between the form and a page with the
 * reason why not. The form holds two choices: leaving the current classes, and a money transfer
 * between the campuses, whose mere presence in state means that it is switched on. On submit the
 * transfer is checked and converted, an amount above the worth of the cards has to be confirmed,
 * and only then is the move committed and the page closed.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LocalizedString } from '../../app/LocalizationUtils';
import { space, text } from '../../app/look';
import { openWechatService } from '../../app/NativeUtils/device';
import { toast } from '../../app/NativeUtils/feedback';
import { useCloseWindow } from '../../app/navigation';
import { Page } from '../../app/Page';
import { Text } from '../../app/Text';
import { StudentCardCell } from '../../cards/SelectStudentCardListCell/StudentCardCell';
import type { StudentCard } from '../../cards/StudentCard';
import { ask } from '../../common/ask';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { ListRow } from '../../common/controls/ListRow';
import { Rows } from '../../common/controls/Rows';
import { yuanOf } from '../../common/DecimalUtils/yuanOf';
import { FormNote } from '../../common/form/FormNote';
import { Scroll } from '../../common/form/Scroll';
import { SwitchRow } from '../../common/form/SwitchRow';
import { useSubmit } from '../../common/form/useSubmit';
import { drawEach } from '../../common/list/drawEach';
import { Loaded } from '../../common/load/Loaded';
import { useLoad } from '../../common/load/useLoad';
import {
  type MigrationInfo,
  requestCommitStudentmigrateOrg,
  requestStudentmigrateOrgDetail,
} from '../../students/StudentApi/moving';
import { type CampusTransfer, sentTransfer, TransferRows, transferOf } from './TransferRows';

interface Props {
  student_id?: number;
  migrate_to_org_id?: number;
  /** The lead that the student moves for. */
  migrate_leads_id?: number;
}

/** Moves a student to another campus, with all that is on their cards. */
export default function MigrateOrgDetail(props: Props) {
  // The defaults serve the request below. Move gets the untouched props by spread and sets the
  // same defaults for itself.
  const { student_id = 0, migrate_to_org_id = 0 } = props;
  const load = useLoad(
    (loading) => requestStudentmigrateOrgDetail({ student_id, migrate_to_org_id }, loading),
    { of: 'student.id', again: false },
  );
  // The form is mounted only once the details are there, so Move can read them from its first
  // render on.
  return (
    <Page>
      <Loaded {...load}>
        {(info) => (info.can_migrate_org ? <Move {...props} info={info} /> : <Unable {...info} />)}
      </Loaded>
    </Page>
  );
}

const Cards = ({ cards }: { cards: StudentCard[] }) =>
  cards.map((card) => <StudentCardCell key={card.id} item={card} />);

/**
 * Only the first half of a sentence: Unable adds one of two endings, hence the comma at the end.
 */
const LACKING = '学员持有的如下课卡类型在新校区不存在,无法办理转校,';

/** The new campus doesn't sell what the student has. Stored value can be set up there by anybody. */
function Unable({ student_cards: cards = [] }: MigrationInfo) {
  // A single card of category 'fee' is left to the user, who is told to create it at the new
  // campus. Two cards, even if both are 'fee', or one card of another category get the other
  // ending and the button for customer service. So does an empty list, as its length isn't 1.
  const isEasy = cards.length === 1 && cards[0].card_type?.category === 'fee';
  return (
    <>
      <Scroll>
        <Text style={styles.reason}>
          {LACKING + (isEasy ? '请在新校区创建后重新办理转校' : '请联系客服协助配置')}
        </Text>
        <Cards cards={cards} />
      </Scroll>
      {!isEasy && (
        <BottomBar>
          <Button title="联系售后客服" onPress={() => openWechatService()} />
        </BottomBar>
      )}
    </>
  );
}

function Move({
  info,
  student_id = 0,
  migrate_to_org_id = 0,
  migrate_leads_id,
}: Props & { info: MigrationInfo }) {
  const { student_cards: cards = [], current_classes: classes = [] } = info;
  // In fen, like migrate_amount, so the two can be compared directly. When the server leaves it
  // out it counts as 0, and then any transfer asks for confirmation.
  const { remain_income_recognition_amount: worth = 0 } = info;
  const closeWindow = useCloseWindow();
  const [exit_class, setExit] = useState(false);
  // Undefined means that no payment is to be created. Switching off drops what was typed and
  // chosen; switching on again starts afresh from transferOf.
  const [transfer, setTransfer] = useState<CampusTransfer>();

  // The order is check, ask, send: a missing entry or a refused question ends it before anything
  // reaches the server. With cards worth 50000 fen, a typed 600 becomes 60000 and brings up the
  // question, while 500 becomes 50000 and goes straight through, because only more than the worth
  // asks.
  const submit = useSubmit(async () => {
    const sent = transfer && sentTransfer(transfer);
    if (sent?.missing) return toast(sent.missing);
    const { migrate_amount: amount = 0 } = sent?.params ?? {};
    const question = `转账${yuanOf(amount)}元，超过课卡剩余的${yuanOf(worth)}元，确定转校？`;
    if (amount > worth && !(await ask(question))) return;
    // A lead id that is undefined or 0 adds no key, as spreading either gives nothing. Without a
    // transfer, sent is undefined too, so the amount and both account names are absent and
    // auto_create_payment is false.
    await requestCommitStudentmigrateOrg({
      student_id,
      migrate_to_org_id,
      ...(migrate_leads_id && { migrate_leads_id }),
      exit_class,
      auto_create_payment: !!transfer,
      ...sent?.params,
    });
    closeWindow(); // with the page of the student, who isn't here any more
  });

  // The class switch is shown only if there are classes, and the money switch only if there are
  // cards. Where a switch is hidden its state keeps the first value: exit_class false, transfer
  // undefined.
  return (
    <>
      <Scroll>
        <Rows>
          <ListRow title={LocalizedString('学员:')} value={info.student?.name} />
          <ListRow title={LocalizedString('新校区:')} value={info.new_org?.name} />
        </Rows>
        {cards.length > 0 && <FormNote>学员如下课卡也将一并迁移:</FormNote>}
        <Cards cards={cards} />
        {classes.length > 0 && (
          <>
            <Rows>
              <SwitchRow label="自动从所在班级退班" isOn={exit_class} onChange={setExit} />
            </Rows>
            <View style={styles.classes}>
              <Text style={text.small}>{LocalizedString('当前所在班')}</Text>
              {drawEach(classes, ({ name }) => (
                <Text style={text.small}>· {name}</Text>
              ))}
            </View>
          </>
        )}
        {cards.length > 0 && (
          <Rows>
            <SwitchRow
              label="自动生成财务流水"
              isOn={!!transfer}
              onChange={(isOn) => setTransfer(isOn ? transferOf(info) : undefined)}
            />
            {transfer && <TransferRows info={info} transfer={transfer} onChange={setTransfer} />}
          </Rows>
        )}
      </Scroll>
      <BottomBar>
        <Button title="确定转校" onPress={submit} />
      </BottomBar>
    </>
  );
}

const styles = StyleSheet.create({
  reason: { ...text.body, paddingHorizontal: space.text, paddingBottom: 12 },
  classes: { gap: 4, paddingHorizontal: space.text, paddingBottom: 16 },
});
