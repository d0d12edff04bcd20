import type { Pages } from '@/platform/window/pages'

const searchRoom = () => import('./searchRoom.vue')
const searchPile = () => import('./searchPile2.vue')

// Window by window: the place, the marks on its drawing, and the form with its categories.
export default {
  searchRoom,
  searchRoom2: searchRoom,
  searchRoom2_content_bak: searchRoom,
  searchRoom_content: searchRoom,
  searchPile2: searchPile,
  searchRoomNum: searchPile,
  searchGardenNum: searchPile,

  pointQuestion: () => import('./pointQuestion.vue'),

  addQuestionView: () => import('./addQuestionView.vue'),
  questionList: () => import('./questionList.vue'),
  questionShow: () => import('./questionShow.vue'),
} satisfies Pages
