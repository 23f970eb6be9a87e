/*
 * Draws one subset of an admin's scope: a row that opens the chooser, then one row per member,
 * whose press hands the member's id to the caller. Students get a taller view of their own, while
 * courses and sites share a plain row with an icon.
 */
import BookOpen from 'lucide-react-native/icons/book-open';
import MapPin from 'lucide-react-native/icons/map-pin';
import { ListRow } from '../../common/controls/ListRow';
import { Row } from '../../common/controls/Row';
import { Rows } from '../../common/controls/Rows';
import { FormNote } from '../../common/form/FormNote';
import { PickedRow } from '../../common/form/PickedRow';
import { CommonStudentView } from '../../students/CommonStudentView';
import type { Student } from '../../students/Student';
import type { ScopeKind } from '../OrgApi/scope';

/** The students, courses or sites that an admin looks after. */
export interface Subset {
  kind: ScopeKind;
  noun: string;
  /**
   * Only `id` and `name` are certain. The other student fields are optional, since courses and
   * sites fit the same type.
   */
  rows: (Partial<Student> & { id: number; name: string })[];
  choose: () => void;
}

/**
 * Has no entry for students, so it may be indexed only where `kind` is known not to be 'student'.
 */
const ICONS = { course: BookOpen, location: MapPin };

export const SubsetRows = ({
  kind,
  noun,
  rows,
  choose,
  onPress,
}: Subset & { onPress: (id: number) => void }) => (
  <>
    <Rows>
      <PickedRow label={`负责${noun}`} placeholder={`选择${noun}`} onPress={choose} />
      {rows.map((row) =>
        kind === 'student' ? (
          <Row key={row.id} height={80} onPress={() => onPress(row.id)}>
            <CommonStudentView student={row} />
          </Row>
        ) : (
          <ListRow
            key={row.id}
            icon={ICONS[kind]}
            name={row.name}
            hideArrow
            onPress={() => onPress(row.id)}
          />
        ),
      )}
    </Rows>
    {kind === 'student' && !rows.length && <FormNote>也可在学员信息中为此学员单独设置</FormNote>}
  </>
);
