/*
 * A side sheet on which a list's filters are edited as a draft. FilterBody reports each change,
 * change merges it into the draft, and the caller gets the result when commit closes the sheet.
 * Going back or tapping beside the sheet closes it with no answer, which drops the draft. Closing
 * happens in two steps: the sheet first glides out, and then gone is called.
 */
import { useState } from 'react';
import { Keyboard, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Glide } from '../../app/Glide';
import { color, radius, space, text } from '../../app/look';
import { ModalFrame } from '../../app/ModalFrame';
import { toast } from '../../app/NativeUtils/feedback';
import { Text } from '../../app/Text';
import { type Closable, useOpened } from '../../app/useModal';
import { BottomBar } from '../../common/controls/BottomBar';
import { Button } from '../../common/controls/Button';
import { FilterBody } from './FilterBody';
import { type Filters, keysOf, type StudentFilterSection } from './StudentFilterSection';

interface Props extends Closable<Filters> {
  sections: StudentFilterSection[];
  filters: Filters;
}

/** Without what has been taken back; only a list of options stays when it is emptied. */
function kept(filters: Filters) {
  // card_types is handled apart because its empty list means no filter, whereas empty lists under
  // other keys are kept. So { grade: '', min_age: '6', card_types: [] } becomes { min_age: '6' }.
  const { card_types, ...rest } = filters;
  const set = Object.entries(rest).filter(([, value]) => value !== undefined && value !== '');
  return { ...Object.fromEntries(set), ...(card_types?.length && { card_types }) } as Filters;
}

/** Comes in from the right and narrows a list down. Answers with the filters to put in force. */
export function CommonShowRightFilterModal({ sections, filters: given, close }: Props) {
  const { leaving, gone } = useOpened();
  // The draft starts from the filters in force and is separate from them until commit.
  const [filters, setFilters] = useState(given);
  const { top } = useSafeAreaInsets();
  const screen = useWindowDimensions().width;
  // Leaves a strip of the page to tap beside the sheet: a screen 390 wide gives 351, while one of
  // 600 would give 540 and is held at 420.
  const width = Math.min(screen * 0.9, WIDEST);

  const change = (changed: Filters) => setFilters({ ...filters, ...changed });
  const reset = () => {
    Keyboard.dismiss();
    // Merging can overwrite keys but not remove them, so each key of the shown sections is set to
    // undefined and dropped later by kept. Filters outside these sections stay, and nothing takes
    // effect until it is confirmed.
    change(Object.fromEntries(sections.flatMap(keysOf).map((key) => [key, undefined])));
  };
  const commit = () => {
    Keyboard.dismiss();
    const { min_age, max_age } = filters;
    // The ages are texts and must be compared as numbers, since as text '9' counts as greater than
    // '10'. Equal ages pass, and a single bound is not checked. On an error the sheet stays open
    // with the draft intact.
    if (min_age && max_age && Number(min_age) > Number(max_age)) return toast('年龄筛选有误');
    close(kept(filters));
  };

  // Each section adds exactly two children, a title and a body, so the titles that stick sit at 0,
  // 2, 4 and so on; a third child per section would break that count. The glide also ends after
  // coming in, which is why onEnd checks leaving before it calls gone.
  return (
    <ModalFrame leaving={leaving} onBack={() => close()} onBeside={() => close()}>
      <Glide
        across
        from={width}
        to={leaving ? width : 0}
        ms={leaving ? 100 : 250}
        onEnd={() => leaving && gone()}
        style={[styles.sheet, { top, width }]}
      >
        <ScrollView
          style={styles.sections}
          stickyHeaderIndices={sections.map((_, place) => 2 * place)}
          showsVerticalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode="on-drag"
        >
          {sections.flatMap((section) => [
            <Text key={section.title} style={styles.title} role="heading">
              {section.title}
            </Text>,
            <View key={section.key} style={styles.body}>
              <FilterBody section={section} filters={filters} onChange={change} />
            </View>,
          ])}
        </ScrollView>
        <BottomBar>
          <Button kind="secondary" title="重置" onPress={reset} />
          <Button title="确定" onPress={commit} />
        </BottomBar>
      </Glide>
    </ModalFrame>
  );
}

const WIDEST = 420;

/**
 * A title needs its own background, because the options scroll beneath it while it sticks.
 */
const styles = StyleSheet.create({
  sheet: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    overflow: 'hidden',
    borderTopLeftRadius: radius.sheet,
    borderBottomLeftRadius: radius.sheet,
    backgroundColor: color.card,
  },
  sections: { flex: 1 },
  title: {
    ...text.bodyName,
    lineHeight: 44,
    paddingHorizontal: space.inside,
    backgroundColor: color.card,
  },
  body: { paddingHorizontal: space.inside, paddingBottom: 8 },
});
