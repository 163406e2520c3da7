/*
 * Gives a comment thread one set of four calls, whichever group of the API lies behind it. The
 * thread is handed one of the three sets below and uses it without knowing what is commented on.
 */
import { $api } from '@/api'
import type { Id, Operation, Page } from '@/api/base'
import type { CommentQuery, NewComment, TaskComment } from '@/api/task-comment-record'

/** What a thread asks of the service, which has it under another path for each thing that is commented on. */
export interface CommentCalls {
  list: Operation<Page<TaskComment>, string, CommentQuery>
  replies: Operation<TaskComment[], string, { id: Id }>
  add: Operation<unknown, string, NewComment>
  remove: Operation<unknown, string, { id: Id }>
}

/**
 * Each call looks up its method only when it runs, so a spy set on $api later still takes effect.
 */
export const taskComments: CommentCalls = {
  list: (data) => $api.projectTask.getCommentList(data),
  replies: (data) => $api.projectTask.getReplyList(data),
  add: (data) => $api.projectTask.addComment(data),
  remove: (data) => $api.projectTask.deleteComment(data),
}

export const vipTaskComments: CommentCalls = {
  list: (data) => $api.userVipTask.getCommentList(data),
  replies: (data) => $api.userVipTask.getReplyList(data),
  add: (data) => $api.userVipTask.addComment(data),
  remove: (data) => $api.userVipTask.deleteComment(data),
}

/**
 * Here the comments come from getEvaluate, and getComment delivers the replies.
 */
export const contentComments: CommentCalls = {
  list: (data) => $api.creation.getEvaluate(data),
  replies: (data) => $api.creation.getComment(data),
  add: (data) => $api.creation.addComment(data),
  remove: (data) => $api.creation.delComment(data),
}
