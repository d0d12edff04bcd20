// Feedback and passwords, and the older start-up, home and user centre.

/** What customer service was told, as its sender finds it in the list. */
export interface FeedbackItem {
  id: string
  content: string
  /** 0 or nothing waits for an answer, 1 has one that wasn't read yet, 2 is done. */
  status: number | string
  createTime: string
  reply?: string | null
}

export interface FeedbackDetail extends Omit<FeedbackItem, 'reply'> {
  imgs?: string[] | null
  reply?: { content: string; createTime: string; imgs2?: string[] | null }[] | null
  /** What the sender says of the answer: 1 solved, 2 not yet. */
  options?: number | string | null
}

/** Something about the app that people give one to five stars for; it goes back as it came, with the score. */
export interface EvaluationDimension {
  name: string
  /** The word for each number of stars. */
  labels?: { scoreValue: number | string; labelName: string }[]
  scoreValue: number
}

export interface EvaluationTemplate {
  id: string | number
  dimensions: Omit<EvaluationDimension, 'scoreValue'>[]
}

/** What somebody asked about the app; everybody can read it. */
export interface QuestionItem {
  id: string
  questionTitle: string
  questionContent: string
  createDate: string
}

export interface QuestionDetail extends Omit<QuestionItem, 'id'> {
  /** Who asked. */
  userAccount: string
  userRole: string
  imageList?: string[] | null
  /** Only the first one counts. */
  replyList?: { replyContent: string; replyDate: string }[] | null
}

declare module './pages' {
  interface PageKeys {
    iNeedFeedback: []
    feedbackRecord: []
    iNeedFeedbackDetail: ['feedbackId']
    feedbackSuccess: ['subFfailure'?]
    updatePassword: []

    // The older user centre.
    userCenter_content: []
    editBaseInfo: []
    bindingPhone: []
    updateVersion: []
    olderAboutVersion: []
    quesFeedback: []
    quesSubmit: []
    feedbackDetails: ['quesFeedbackID']
    helpAndFeedback: []
    moreProblems: []
    olderFeedback: []
    olderProblemDetail: []
    problemIdentification: []
    problemsCheck: []
    feedbackDetail: []
  }
}

declare module './store' {
  interface StoredTexts {
    feedbackId: string
    /** "1" when the feedback could not be sent. */
    subFfailure: '1'
    /** Which questions the list shows: "0" those of all users, "1" one's own. */
    'quesFeedback.tabFlag': '0' | '1'
    quesFeedbackID: string
  }
}

declare module './channels' {
  interface Channels {
    /** Sends the feedback again that could not be sent. */
    resubmit: 'submit'
  }
}
