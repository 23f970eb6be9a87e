/*
 * The parts around a list of students: a filter header above, rows that open choosers in between,
 * and a bar of chosen students below. Filters and the chosen students live in local state and are
 * passed down with their setters. The choosers answer in two ways: a page through a callback, the
 * modals through an awaited result, which ends in a toast.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { View } from 'react-native';
import { toast } from '../app/NativeUtils/feedback';
import { jumpPage } from '../app/navigation';
import { useModal } from '../app/useModal';
import { requestOrgCardTypes } from '../cards/CardTypeApi';
import { ListRow } from '../common/controls/ListRow';
import { Rows } from '../common/controls/Rows';
import { SelectStudentBottomView } from '../students/choose/SelectStudentBottomView';
import { CardTypeFilterModal } from '../students/filters/CardTypeFilterModal';
import { StudentFilterHeaderView } from '../students/filters/StudentFilterHeaderView';
import type { Filters } from '../students/filters/StudentFilterSection';
import { useStudentFilters } from '../students/filters/useStudentFilters';
import { CommonChoiceModal } from '../students/form/CommonChoiceModal';

/**
 * Spreading the string gives one student per character, eight in all, with ids 0 to 7. Since 0 is
 * falsy, only the first student, 陈思远, gets an `org_name`.
 */
const CHOSEN = [...'陈林白程方傅冯何'].map((surname, id) => ({
  id,
  name: `${surname}思远`,
  avatar_uri: `mlocal_image=${surname}`,
  org_name: id ? undefined : '静安校区',
  note: '关联课卡：少儿编程年卡（剩余12课时）',
}));

const TALENTS = ['绘画', '音乐', '运动'].map((value, id) => ({ id, value }));

/** What lists of students have above and below them. */
export function Students() {
  const navigation = useNavigation();
  const openModal = useModal();
  const [filters, setFilters] = useState<Filters>({});
  const sections = useStudentFilters(true);
  // Starts with all eight. Removal filters by id on the latest list, so removing several in quick
  // succession loses none of the removals.
  const [chosen, setChosen] = useState(CHOSEN);
  return (
    <View>
      <StudentFilterHeaderView
        filters={filters}
        filter_options={sections}
        clickSearchBtn={() => toast('搜索学员')}
        didUpdateFilters={setFilters}
      />
      <Rows>
        <ListRow
          title="选择学员"
          onPress={() =>
            jumpPage(navigation, 'select_student_list', {
              // The page is given this callback in its route parameters; the student comes back
              // through it, not as a result of `jumpPage`.
              selectStudent: ({ name }) => toast(name),
            })
          }
        />
        <ListRow
          title="选择兴趣特长"
          onPress={async () => {
            const given = { title: '兴趣特长', options: TALENTS, multiple: true };
            // With `multiple` the answer is a list: 绘画 and 运动 are toasted as "绘画、运动". An empty
            // list is still truthy, so only a missing answer skips the toast.
            const options = await openModal(CommonChoiceModal, given);
            if (options) toast(options.map(({ value }) => value).join('、'));
          }}
        />
        <ListRow
          title="选择课卡"
          onPress={async () => {
            // The types are fetched before the modal opens, and the default covers a reply without
            // `card_types`, so the modal gets a list in either case.
            const { card_types: types = [] } = await requestOrgCardTypes();
            const type = await openModal(CardTypeFilterModal, { types });
            // Two answers must be told apart: nothing at all, which is ignored, and a type without
            // a name, which is toasted as a cleared choice.
            if (type) toast(type.name ?? '清除选择');
          }}
        />
      </Rows>
      <SelectStudentBottomView
        selected_list={chosen}
        onRemove={(id) => setChosen((before) => before.filter((one) => one.id !== id))}
        confirmSelect={() => toast('确定')}
      />
    </View>
  );
}
