/*
 * Draws the buttons for commenting and praising, then who has praised, then whatever the owner
 * puts between, then the comments with their attachments. It holds no state: presses are reported
 * through the callbacks, and the bar changes when the owner hands in new lists. A press on a
 * comment either replies to it or offers to delete it.
 */
import CheckCheck from 'lucide-react-native/icons/check-check';
import MessageSquare from 'lucide-react-native/icons/message-square';
import ThumbsUp from 'lucide-react-native/icons/thumbs-up';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomButton } from '../../app/CustomButton';
import { color, fontMediumBold, icon, layout, text } from '../../app/look';
import { getLocalStaff } from '../../app/NativeUtils/store';
import { Text } from '../../app/Text';
import { chooseAction } from '../../common/choose';
import { CommentAttachment } from './CommentAttachment';
import { type CommentItem, commenterOf, type PraiseItem } from './CommentItem';

/**
 * The reply and delete callbacks aren't taken out by name below; they stay together in "on".
 */
interface Props {
  praises?: PraiseItem[];
  comments?: CommentItem[];
  /** The parents have seen what it stands under. */
  read?: boolean;
  /** No buttons: what was said shows all the same. */
  hideButtons?: boolean;
  /**
   * For a new comment, not a reply: it carries no id.
   */
  didCommentAction: () => void;
  /** False takes the user's praise back. */
  didPraiseAction: (add: boolean) => void;
  /**
   * The name is that of the commenter and may be empty when none is known.
   */
  didReplyCommentAction: (comment_id: number, name: string) => void;
  didDeleteCommentAction: (comment_id: number) => void;
  /** Between praises and comments: how a homework was marked. */
  children?: ReactNode;
}

/**
 * What people say to a review, a work, a follow-up record or a homework. It stands at the bottom of a
 * card. Requests are its owner's, who hands the new lists back in.
 */
export function CommentPraiseBar({
  praises = [],
  comments = [],
  read,
  hideButtons,
  didCommentAction,
  didPraiseAction,
  children,
  ...on
}: Props) {
  const { user_id } = getLocalStaff();
  // Praises without a user id must not count. Without the first check, a missing id would equal a
  // missing user_id and the button would show as pressed. Pressing it asks for the opposite of
  // this value.
  const isPraised = praises.some(({ user }) => !!user?.id && user.id === user_id);
  // Praises without a name drop out, and the number shown counts names: of three praises with one
  // nameless, it reads 2.
  const names = praises
    .map(({ user, student_agent }) => user?.name || student_agent?.name)
    .filter(Boolean);
  // The sum is taken before the comparison. It decides on the hairline, which parts the buttons
  // from what was said.
  const isSaid = names.length + comments.length > 0;
  // Children alone keep the bar in place and give it room below, but draw no hairline.
  const hasMore = isSaid || !!children;

  const answer = (comment: CommentItem) => {
    const { id, deletable } = comment;
    // A comment without an id can be neither answered nor deleted, so a press does nothing.
    if (!id) return;
    // Whoever may delete a comment is offered only that; the others get to reply.
    if (!deletable) return on.didReplyCommentAction(id, commenterOf(comment));
    // Deleting takes a second press in the menu, so one stray tap removes nothing.
    chooseAction({ 删除评论: () => on.didDeleteCommentAction(id) });
  };

  // Returning null also drops the bar's margins, which an empty view would still apply.
  if (hideButtons && !hasMore) return null;
  // "alone" comes later in the list, so its top margin of 12 replaces the bar's 4 when the buttons
  // are hidden.
  return (
    <View style={[styles.bar, hideButtons && styles.alone]}>
      {!hideButtons && (
        <View style={styles.buttons}>
          <CustomButton style={styles.button} onPress={didCommentAction}>
            <MessageSquare {...icon.small} size={18} color={color.ink2} />
            <Text style={text.small}>评论</Text>
          </CustomButton>
          <CustomButton
            style={styles.button}
            aria-checked={isPraised}
            onPress={() => didPraiseAction(!isPraised)}
          >
            <ThumbsUp
              {...icon.small}
              size={18}
              color={isPraised ? color.blue : color.ink2}
              fill={isPraised ? color.blueChosen : 'none'}
            />
            <Text style={isPraised ? styles.praised : text.small}>点赞</Text>
          </CustomButton>
          {read && (
            <View style={styles.read}>
              <CheckCheck {...icon.note} />
              <Text style={text.caption}>家长已读</Text>
            </View>
          )}
        </View>
      )}
      {isSaid && <View style={layout.hairline} />}
      <View style={[styles.said, isSaid && styles.apart, hasMore && styles.last]}>
        {names.length > 0 && (
          <View style={styles.praises}>
            <ThumbsUp {...icon.note} />
            <Text style={styles.names}>
              {names.join(',')}等{names.length}人点赞
            </Text>
          </View>
        )}
        {children}
        {comments.map((comment) => (
          <View key={comment.id}>
            <CustomButton onPress={() => answer(comment)}>
              <Text style={text.body}>
                <Text style={styles.name}>{commenterOf(comment)}</Text>
                {!!comment.to_user?.name && (
                  <Text style={styles.quiet}> 回复 {comment.to_user.name}</Text>
                )}
                ：{comment.reviewed && <Text style={styles.quiet}>[回评]</Text>}
                <Text>{comment.content}</Text>
              </Text>
            </CustomButton>
            <CommentAttachment comment={comment} />
          </View>
        ))}
      </View>
    </View>
  );
}

/**
 * The bar reaches 16 into the space below it, so buttons on their own sit close to the edge.
 * "last" gives the 16 back under names, children or comments. Both numbers have to change
 * together.
 */
const styles = StyleSheet.create({
  bar: { marginTop: 4, marginBottom: -16 },
  alone: { marginTop: 12 },
  buttons: { height: 44, gap: 24, flexDirection: 'row' },
  button: { minWidth: 44, gap: 6, flexDirection: 'row', alignItems: 'center' },
  praised: { ...text.state, color: color.blue },
  read: {
    flex: 1,
    gap: 4,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
  said: { gap: 8 },
  apart: { paddingTop: 12 },
  last: { paddingBottom: 16 },
  praises: { gap: 6, flexDirection: 'row', alignItems: 'center' },
  names: { ...text.small, flex: 1 },
  name: fontMediumBold(),
  quiet: { color: color.ink2 },
});
