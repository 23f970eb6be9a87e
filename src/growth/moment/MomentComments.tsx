/*
 * Connects the bar of praises and comments to the requests behind it. Each action waits for its
 * request and then passes `onChange` a function from the present item to the changed fields, so
 * the owner of the item applies it to whatever it holds by then. Nothing is kept here except what
 * `useComment` needs for its sheet.
 */
import { getLocalStaff } from '../../app/NativeUtils/store';
import { useSubmit } from '../../common/form/useSubmit';
import {
  type CommentContent,
  requestAddTeacherReviewsComment,
  requestDeleteComment,
  requestReplyComment,
} from '../CommentApi';
import { CommentPraiseBar } from '../comments/CommentPraiseBar';
import { useComment } from '../comments/useComment';
import type { MomentChange, MomentItem } from '../MomentItem';
import { requestPraiseItem } from '../TeacherReviewAndStudentWorksApi';

interface Props {
  item: MomentItem;
  onChange: (change: MomentChange) => void;
}

/** Praises and comments of a review, a work or a follow-up record. */
export function MomentComments({ item, onChange }: Props) {
  const { id, type, read, praises = [], comments = [] } = item;
  const comment = useComment();

  const praise = useSubmit(async (add: boolean) => {
    const { praise } = await requestPraiseItem(item, add);
    const { user_id } = getLocalStaff();
    // Works on the praises at the time of the reply, not on those drawn at the tap, so what others
    // gave meanwhile stays.
    onChange(({ praises = [] }) => {
      // The own praise is taken out in both cases and put back only when adding. With praises of A
      // and me, adding again still gives two, and taking back leaves A's.
      const others = praises.filter(({ user }) => user?.id !== user_id);
      return { praises: add ? [...others, praise ?? {}] : others };
    });
  });
  const drop = useSubmit(async (comment_id: number) => {
    await requestDeleteComment({ comment_id });
    onChange(({ comments }) => ({ comments: comments?.filter(({ id }) => id !== comment_id) }));
  });
  /** The reply holds all comments there are by now. */
  const taking =
    (request: (said: CommentContent) => Promise<Pick<MomentItem, 'comments'>>) =>
    async (said: CommentContent) => {
      // The list is replaced as a whole, so a comment sent twice can't stand there twice on this
      // side; a reply without a list empties it.
      const { comments = [] } = await request(said);
      onChange(() => ({ comments }));
    };

  return (
    <CommentPraiseBar
      read={read}
      hideButtons={item.read_only}
      praises={praises}
      comments={comments}
      didPraiseAction={praise}
      didDeleteCommentAction={drop}
      didCommentAction={() =>
        comment({
          placeholder: '评论',
          draftKey: `${type}_${id}`,
          send: taking((said) => requestAddTeacherReviewsComment(item, said)),
        })
      }
      didReplyCommentAction={(comment_id, name) =>
        comment({
          placeholder: `回复${name}:`,
          draftKey: `reply_${comment_id}`,
          send: taking((said) => requestReplyComment({ comment_id, ...said })),
        })
      }
    />
  );
}
