/*
 * Draws what one parent has filled in, together with the state of the lead that it belongs to.
 * saidIn splits an entry into a heading and the remaining answers, and both the card and
 * copiedEntry build on it, so what is shown and what is copied agree on that split. A press opens
 * the lead, a long press copies the text.
 */
import { useNavigation } from '@react-navigation/native';
import { partition } from 'es-toolkit';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, radius, space, text } from '../../app/look';
import { copyText } from '../../app/NativeUtils/files';
import { jumpPage } from '../../app/navigation';
import { Text } from '../../app/Text';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { getUserNameStr } from '../../common/CommonUtils/getUserNameStr';
import { Tag } from '../../common/controls/Tag';
import { drawEach } from '../../common/list/drawEach';
import type { SmartFormCollection } from './SmartForm';

/**
 * The keys are the values of a lead's status. Without a lead or a status no tag is drawn.
 */
const STATES = {
  following: { title: '跟进中', tone: 'blue' },
  abandoned: { title: '已废弃', tone: 'grey' },
  finished: { title: '已完成', tone: 'orange' },
} as const;

/** The name with all numbers, and the other answers. */
function saidIn({ name, fields = [] }: SmartFormCollection) {
  // Numbers are recognised by this exact title; a field with any other title counts as an answer.
  // partition keeps the order within both groups.
  const [numbers, answers] = partition(fields, ({ title }) => title === '手机号');
  return {
    who: [name, ...numbers.map(({ value }) => value)].filter(Boolean).join('  '),
    answers,
  };
}

/**
 * One line for the heading, one for the tag and one for each answer. Parts that are missing are
 * filtered out, so an entry with neither name nor number doesn't begin with a blank line.
 */
export function copiedEntry(entry: SmartFormCollection) {
  const { who, answers } = saidIn(entry);
  const tag = entry.related_leads?.smart_form?.default_tag;
  return [
    who,
    tag && `线索标签：${tag}`,
    ...answers.map(({ title, value }) => `${title}：${value}`),
  ]
    .filter(Boolean)
    .join('\n');
}

/** What a parent has filled in. It leads to the lead; a long press copies it. */
export function SmartFormCollectionCell({ item }: { item: SmartFormCollection }) {
  const navigation = useNavigation();
  const { create_time, from_staff, related_leads: lead } = item;
  const { who, answers } = saidIn(item);
  const state = lead?.status && STATES[lead.status];
  // Time and staff member can each be missing. If both are, this is an empty string and the line
  // isn't drawn.
  const source =
    (create_time ? `${formatTime(create_time, 'YYYY-MM-DD HH:mm')}  ` : '') +
    (from_staff?.name ? `自「${from_staff.name}」` : '');
  // Without a lead's id a press does nothing, though a long press still copies.
  const open = () => lead?.id && jumpPage(navigation, 'leads_detail', { leads_id: lead.id });
  function copy() {
    copyText(copiedEntry(item), '复制成功');
  }
  return (
    <CustomButton style={styles.entry} role="group" onPress={open} onLongPress={copy}>
      <View style={styles.top}>
        <Text style={styles.who}>{who}</Text>
        {state && <Tag {...state} />}
      </View>
      {lead && (
        <Text style={text.small}>跟进人：{getUserNameStr(lead.last_followed_salesman)}</Text>
      )}
      {drawEach(answers, ({ title, value }) => (
        <Text style={text.body}>
          <Text style={styles.label}>{title}：</Text>
          {value}
        </Text>
      ))}
      {!!source && <Text style={text.caption}>{source}</Text>}
    </CustomButton>
  );
}

/**
 * The negative margins cancel the padding: the text stays where it would be without either, while
 * the area that can be pressed grows by the same amount on each side. Margin and padding have to
 * be changed together.
 */
const styles = StyleSheet.create({
  /** The whole card answers. */
  entry: {
    marginHorizontal: -space.inside,
    marginVertical: -16,
    paddingHorizontal: space.inside,
    paddingVertical: 16,
    gap: 6,
    borderRadius: radius.card,
  },
  top: { gap: 8, flexDirection: 'row', alignItems: 'flex-start' },
  who: { ...text.name, flex: 1 },
  label: { color: color.ink2 },
});
