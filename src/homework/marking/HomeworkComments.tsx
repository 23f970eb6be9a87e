/*
 * Connects the bar of praises and comments under a homework to the server. Each action here,
 * whether praising, deleting, commenting or replying, sends its request first and then awaits
 * `reload`, so the new state comes from the server and is not patched in locally. The marking is
 * passed in as children and drawn inside the bar.
 */
import type { ReactNode } from 'react';
import { useSubmit } from '../../common/form/useSubmit';
import { requestDeleteComment, requestReplyComment } from '../../growth/CommentApi';
import { CommentPraiseBar } from '../../growth/comments/CommentPraiseBar';
import { useComment } from '../../growth/comments/useComment';
import { requestAddAssignmentsComment, requestPraiseHomework } from '../HomeworkApi';
import type { HomeworkSubmission } from '../HomeworkSubmission';

interface Props {
  homework: HomeworkSubmission;
  /**
   * Passed straight to the bar; `HomeworkDetail` sets it for read-only replies and for practices.
   */
  hideButtons: boolean;
  reload: () => Promise<unknown>;
  /** How it was marked. */
  children: ReactNode;
}

/** What people have said of a homework. */
export function HomeworkComments({ homework, hideButtons, reload, children }: Props) {
  const { id: homework_id, praises, comments } = homework;
  const comment = useComment();
  // `add` tells giving praise from taking it back, so one function serves both.
  const praise = useSubmit(async (add: boolean) => {
    await requestPraiseHomework({ homework_id, add });
    await reload();
  });
  const drop = useSubmit(async (comment_id: number) => {
    await requestDeleteComment({ comment_id });
    await reload();
  });

  return (
    <CommentPraiseBar
      praises={praises}
      comments={comments}
      hideButtons={hideButtons}
      didPraiseAction={praise}
      didDeleteCommentAction={drop}
      didCommentAction={() =>
        comment({
          placeholder: '评论',
          draftKey: `homework_comment_${homework_id}`,
          // The draft key above holds the homework id, so unfinished comments on two homeworks
          // stay apart.
          send: async (said) => {
            await requestAddAssignmentsComment({ homework_id, ...said });
            await reload();
          },
        })
      }
      didReplyCommentAction={(comment_id, name) =>
        comment({
          placeholder: `回复${name}:`,
          draftKey: `reply_comment_id_${comment_id}`,
          // A reply is addressed by the comment's id alone, and its draft is kept per comment,
          // apart from the draft for the homework itself.
          send: async (said) => {
            await requestReplyComment({ comment_id, ...said });
            await reload();
          },
        })
      }
    >
      {children}
    </CommentPraiseBar>
  );
}
