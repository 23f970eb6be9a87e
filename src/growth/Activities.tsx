/*
 * Draws one follow-up record in two columns: an axis with icon, day and joining line, and beside
 * it what was written, with its attachments, next appointment, facts and class. Most parts hang on
 * a field of their own and are left out when it is missing, so a sparse record stays short. The
 * component keeps no state: the list says through props how the record stands in it, and the menu
 * button hands the whole entry back to the caller.
 */
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import Presentation from 'lucide-react-native/icons/presentation';
import { Image, StyleSheet, View } from 'react-native';
import { CustomButton } from '../app/CustomButton';
import { color, fontMediumBold, icon, text } from '../app/look';
import { Text } from '../app/Text';
import { AttachmentsView } from '../common/attachments/AttachmentsView';
import { formatTime } from '../common/CommonUtils/dateTexts';
import { Avatar } from '../common/controls/Avatar';
import { Fact } from './Fact';
import type { ActivityEntry } from './LeadsActivity';
import { NextFollow } from './NextFollow';

interface Props {
  data: ActivityEntry;
  /** Offers what `view_config.menu` allows. */
  opActivitySheet?: (data: ActivityEntry) => void;
  /** Without the column that joins the records of a list. */
  hideTimeline?: boolean;
  /** The line goes no further. */
  last?: boolean;
}

/** One follow-up record of a timeline. */
export function Activities({ data, opActivitySheet, hideTimeline, last }: Props) {
  // view_config needs no default, as it is read with optional chaining below. The menu button
  // appears when the menu has at least one entry, even if no opActivitySheet was passed; a press
  // then does nothing.
  const { activity, relationship = {}, view_config } = data;
  // Both the relationship and its create_staff may be missing. Without the defaults, taking fields
  // out of undefined would throw.
  const { create_staff: { name, avatar_uri } = {}, format_class_name } = relationship;
  // The times are numbers and may be 0. That is why the conditions below turn them into booleans
  // with !!: React Native can't render a bare 0 outside a Text.
  const { create_time, next_follow_time, contact_method_desc } = activity;
  // A missing part, or a time of 0, is filtered out before the rest is joined, so no bar is left
  // without a neighbour. With both there, the line has the way of contact, " | " and the time to
  // the minute; with neither, it isn't drawn.
  const facts = [
    contact_method_desc && `沟通方式: ${contact_method_desc}`,
    create_time && formatTime(create_time, 'YYYY-MM-DD HH:mm'),
  ].filter(Boolean);

  return (
    <View style={styles.record}>
      {!hideTimeline && (
        <View style={styles.axis}>
          <View style={styles.icon}>
            {!!activity.icon_uri && (
              <Image
                source={{ uri: activity.icon_uri, cache: 'force-cache' }}
                style={StyleSheet.absoluteFill}
              />
            )}
          </View>
          {!!create_time && <Text style={styles.day}>{formatTime(create_time, 'MM-DD')}</Text>}
          {!last && <View style={styles.line} />}
        </View>
      )}
      <View style={[styles.texts, last && styles.lastTexts]}>
        <View style={styles.head}>
          {!!avatar_uri && <Avatar size={24} uri={avatar_uri} />}
          <Text style={styles.title}>
            <Text style={fontMediumBold()}>{name}</Text>
            {activity.title}
          </Text>
          {!!view_config?.menu?.length && (
            <CustomButton
              style={styles.more}
              hitSlop={10}
              accessibilityLabel="更多"
              onPress={() => opActivitySheet?.(data)}
            >
              <Ellipsis {...icon.small} color={color.mute} />
            </CustomButton>
          )}
        </View>
        {!!activity.content && <Text style={styles.content}>{activity.content}</Text>}
        <AttachmentsView
          style={styles.attachments}
          attachments={activity.attachments}
          playAudioKey={`activity:${activity.id}`}
        />
        {!!next_follow_time && (
          <View style={styles.next}>
            <NextFollow time={next_follow_time} />
          </View>
        )}
        {facts.length > 0 && <Text style={styles.facts}>{facts.join(' | ')}</Text>}
        {!!format_class_name && (
          <View style={styles.of}>
            <Fact icon={Presentation} name={format_class_name} />
          </View>
        )}
      </View>
    </View>
  );
}

/**
 * The size of the icon. Half of it, 14, is the corner radius that makes the square round, and the
 * hidden overflow cuts the picture to that shape.
 */
const DISC = 28;

/**
 * The space between records is padding inside the text column, not a gap between rows. The axis is
 * stretched to the same height, so its line runs on through that space towards the next record.
 * The last record has no line and drops the 24 of padding through lastTexts, which works because
 * it comes after texts in the style array.
 */
const styles = StyleSheet.create({
  record: { gap: 12, flexDirection: 'row' },
  axis: { width: 32, alignItems: 'center' },
  icon: {
    width: DISC,
    height: DISC,
    borderRadius: DISC / 2,
    overflow: 'hidden',
    backgroundColor: color.bg,
  },
  day: { ...text.caption, marginTop: 4, color: color.ink2 },
  line: { flex: 1, width: 1, marginVertical: 4, backgroundColor: color.line },
  texts: { flex: 1, minWidth: 0, paddingTop: 2, paddingBottom: 24 },
  lastTexts: { paddingBottom: 0 },
  head: { gap: 8, flexDirection: 'row', alignItems: 'center' },
  title: { ...text.tab, flex: 1, lineHeight: 24 },
  more: { height: 24, justifyContent: 'center' },
  content: { ...text.body, marginTop: 4, lineHeight: 22 },
  attachments: { marginTop: 8 },
  next: { marginTop: 8 },
  facts: { ...text.caption, marginTop: 8, color: color.ink2 },
  of: { marginTop: 8, flexDirection: 'row' },
});
