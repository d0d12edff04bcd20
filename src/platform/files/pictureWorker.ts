// Decodes, turns, scales and encodes pictures while the page answers taps.

import { renderPicture, type PicturePlan } from './renderPicture'
import { answerCalls, type Call } from '../workerCalls'

const work = { render: (_call: Call, source: Blob, plan: PicturePlan) => renderPicture(source, plan) }

export type PictureWork = typeof work

answerCalls(work)
