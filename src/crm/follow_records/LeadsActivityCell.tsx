/*
 * Draws one follow-up record in a list that mixes those of many leads: who wrote it and when, what
 * was said and how, the next appointment, the attachments, and at the end the lead's title as a
 * tag. Any of these but the attachments is left out when it is missing. It takes no taps for the
 * row itself; opening the lead is up to the list.
 */
import { StyleSheet, View } from 'react-native';
import { color, radius, text } from '../../app/look';
import { Text } from '../../app/Text';
import { AttachmentsView } from '../../common/attachments/AttachmentsView';
import { formatTime } from '../../common/CommonUtils/dateTexts';
import { Avatar } from '../../common/controls/Avatar';
import { NextFollow } from '../../growth/NextFollow';
import type { LeadsActivityRow } from '../CrmApi';

/** A follow-up record among those of all leads. */
export function LeadsActivityCell({ item }: { item: LeadsActivityRow }) {
  // The times are numbers, so they are turned into booleans with `!!` before `&&`. A bare 0 would
  // otherwise land in a View as text outside a Text, which React Native doesn't allow. The audio
  // key carries the record's id, for example `leadsActivitieId:7`, so that sounds of different
  // records are told apart.
  const { user, create_time, content, contact_method_desc, next_follow_time } = item;
  return (
    <View style={styles.record}>
      <View style={styles.top}>
        <Avatar size={40} uri={user?.avatar_uri} />
        <View style={styles.who}>
          <Text style={text.name} numberOfLines={1}>
            {user?.name}
          </Text>
          {!!create_time && (
            <Text style={text.small}>{formatTime(create_time, 'YYYY-MM-DD HH:mm')}</Text>
          )}
        </View>
      </View>
      {!!content && <Text style={styles.content}>{content}</Text>}
      {!!contact_method_desc && <Text style={text.small}>沟通方式: {contact_method_desc}</Text>}
      {!!next_follow_time && <NextFollow time={next_follow_time} />}
      <AttachmentsView
        attachments={item.attachments}
        playAudioKey={`leadsActivitieId:${item.id}`}
      />
      {!!item.leads?.title && (
        <View style={styles.lead}>
          <Text style={styles.title} numberOfLines={1}>
            #{item.leads.title}#
          </Text>
        </View>
      )}
    </View>
  );
}

/**
 * The tag is as wide as its title because of `alignSelf`, and `maxWidth` keeps a long title within
 * the row.
 */
const styles = StyleSheet.create({
  record: { gap: 8 },
  top: { gap: 12, flexDirection: 'row', alignItems: 'center' },
  who: { flex: 1 },
  content: { ...text.body, lineHeight: 22 },
  lead: {
    maxWidth: '100%',
    height: 24,
    paddingHorizontal: 8,
    alignSelf: 'flex-start',
    justifyContent: 'center',
    borderRadius: radius.picture,
    backgroundColor: color.blueTint,
  },
  title: { ...text.tag, color: color.blue },
});
