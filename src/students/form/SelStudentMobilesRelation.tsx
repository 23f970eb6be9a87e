/*
 * Offers a fixed list of relations and hands the pressed one back before leaving the page. Nothing
 * is loaded, so it draws its rows itself.
 */
import { useGoBack } from '../../app/navigation';
import { Page } from '../../app/Page';
import { OptionRow } from '../../common/controls/OptionRow';
import { Rows } from '../../common/controls/Rows';
import { Scroll } from '../../common/form/Scroll';

const RELATIONS = ['本人', '母亲', '父亲', '奶奶', '爷爷', '姥姥', '姥爷', '其他'];

interface Props {
  sel_relation?: string;
  selectedRelation?: (relation: string) => void;
}

/** Whose number a student's number is. */
export default function SelStudentMobilesRelation({ sel_relation, selectedRelation }: Props) {
  const goBack = useGoBack();
  const pick = (relation: string) => {
    // Pressing the relation that is already chosen neither reports anything nor leaves the page.
    if (relation === sel_relation) return;
    selectedRelation?.(relation);
    goBack();
  };
  return (
    <Page>
      <Scroll>
        <Rows>
          {RELATIONS.map((relation) => (
            <OptionRow
              key={relation}
              name={relation}
              chosen={relation === sel_relation}
              onPress={() => pick(relation)}
            />
          ))}
        </Rows>
      </Scroll>
    </Page>
  );
}
